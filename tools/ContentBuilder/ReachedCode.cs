/*
 * Boils down the code that a type can reach to one hash, so that two builds can be compared by
 * what would run. The constructor starts from the type and keeps a queue of methods: Read turns
 * one method's IL into text, and Follow meets what that IL names, which may queue further methods.
 * Only assemblies with the product name Marrowbloom are entered; other members count by name
 * alone. Mark hashes the collected texts, and Contains tells whether a given method was reached.
 */
using System.Buffers.Binary;
using System.Reflection;
using System.Reflection.Emit;
using System.Text;
using System.Text.RegularExpressions;

namespace Marrowbloom.ContentBuilder;

/// <summary>
/// All of the game's own code that a step can run, whichever project it lies in: the methods of its type, those that
/// they name, and so on. Whatever else changes leaves the mark as it is.
/// </summary>
internal sealed partial class ReachedCode
{
    private const BindingFlags Own = BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static
        | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>
    /// Keyed by the opcode's numeric value, which Read rebuilds from the one or two bytes found in
    /// the IL.
    /// </summary>
    private static readonly Dictionary<short, OpCode> Instructions = typeof(OpCodes)
        .GetFields(BindingFlags.Public | BindingFlags.Static).Select(field => (OpCode)field.GetValue(null)!)
        .ToDictionary(instruction => instruction.Value);

    /// <summary>
    /// Types and methods share this set, since a metadata token also tells which kind it is. A
    /// member is added before what it leads to is followed, so circular references come to an end.
    /// </summary>
    private readonly HashSet<(Module, int)> _known = [];
    private readonly Queue<MethodBase> _unread = new();
    private readonly List<string> _texts = [];

    public ReachedCode(Type step)
    {
        Meet(step);
        while (_unread.TryDequeue(out var method))
            _texts.Add(Read(method));
    }

    /// <summary>
    /// Sorted first, so the order in which methods were found does not alter the hash.
    /// </summary>
    public string Mark => StepCache.Hash(string.Join('\n', _texts.Order(StringComparer.Ordinal)));

    public bool Contains(MethodBase method) => _known.Contains((method.Module, method.MetadataToken));

    // Whoever knows a type may make one and call what it overrides, without naming that.
    private void Meet(Type type)
    {
        // Arguments and element types come before the check for new types: a list or an array of
        // our type leads to that type, though the list itself is not ours.
        foreach (var part in type.GetGenericArguments())
            Meet(part);
        if (type.HasElementType)
            Meet(type.GetElementType()!);
        if (type.HasElementType || type.IsGenericParameter || !IsNew(type))
            return;

        if (type.BaseType is { } parent)
            Meet(parent);
        foreach (var face in type.GetInterfaces())
            Meet(face);
        foreach (var method in type.GetMethods(Own).Where(method => method.IsVirtual))
            Meet(method);
        // The static constructor has no parameters either, so the starting values of static fields
        // are covered here too.
        foreach (var maker in type.GetConstructors(Own).Where(maker => maker.GetParameters().Length == 0))
            Meet(maker);
        if (type.IsEnum)
            _texts.Add($"{type}: {string.Join(' ', type.GetFields(Own).Select(Describe))}");
    }

    private void Meet(MethodBase method)
    {
        // Resolving the bare token gives the generic definition, so a method used with several
        // type arguments is read once, in its open form.
        if (IsNew(method))
            _unread.Enqueue(method.Module.ResolveMethod(method.MetadataToken)!);
    }

    // .NET itself and the packages count as a whole: their versions stand beside the program
    private bool IsNew(MemberInfo member) =>
        IsOurs(member.Module.Assembly) && _known.Add((member.Module, member.MetadataToken));

    private static bool IsOurs(Assembly assembly) =>
        assembly.GetCustomAttribute<AssemblyProductAttribute>()?.Product == "Marrowbloom";

    private static string Describe(FieldInfo field) =>
        field.IsLiteral ? $"{field.Name}={field.GetRawConstantValue()}" : "";

    private string Read(MethodBase method)
    {
        // Abstract and external methods have no body and count by their signature alone.
        var text = new StringBuilder($"{method.DeclaringType} {method}:");
        if (method.GetMethodBody() is not { } body)
            return text.ToString();

        text.AppendJoin(' ', body.ExceptionHandlingClauses);
        var typeParts = method.DeclaringType?.GetGenericArguments();
        var methodParts = method.IsGenericMethod ? method.GetGenericArguments() : null;
        ReadOnlySpan<byte> code = body.GetILAsByteArray();
        while (code.Length > 0)
        {
            // Two-byte opcodes begin with 0xFE and are stored big-endian: FE 01 reads as -511, the
            // value under which the table holds that instruction.
            var isLong = code[0] == 0xFE;
            var instruction = Instructions[isLong ? BinaryPrimitives.ReadInt16BigEndian(code) : code[0]];
            code = code[instruction.Size..];
            // The operand's length must be exact, or the next instruction would be read from the
            // middle of this one. A switch holds a count and then 4 bytes for each target, so 3
            // targets take 16 bytes.
            var length = instruction.OperandType switch
            {
                OperandType.InlineNone => 0,
                OperandType.ShortInlineBrTarget or OperandType.ShortInlineI or OperandType.ShortInlineVar => 1,
                OperandType.InlineVar => 2,
                OperandType.InlineI8 or OperandType.InlineR => 8,
                OperandType.InlineSwitch => 4 + 4 * BinaryPrimitives.ReadInt32LittleEndian(code),
                _ => 4,
            };
            // Tokens may be renumbered when unrelated code changes, so strings and members go in
            // by content or name. Other operands go in as raw bytes.
            text.Append(instruction.Name).Append(' ').Append(instruction.OperandType switch
            {
                OperandType.InlineString => method.Module.ResolveString(BinaryPrimitives.ReadInt32LittleEndian(code)),
                OperandType.InlineMethod or OperandType.InlineField or OperandType.InlineType
                    or OperandType.InlineTok =>
                    Follow(method.Module.ResolveMember(
                        BinaryPrimitives.ReadInt32LittleEndian(code), typeParts, methodParts)!),
                _ => Convert.ToHexString(code[..length]),
            }).Append('\n');
            code = code[length..];
        }

        return StepCache.Hash(PlaceOfFile().Replace(text.ToString(), ""));
    }

    // a generated type that only its file knows bears a mark of the file's path, which is another one in every build
    [GeneratedRegex("(?<=>)F[0-9A-F]{64}(?=__)")]
    private static partial Regex PlaceOfFile();

    /// <summary>
    /// Queues the named member and what belongs to it, and returns the name that stands in the text
    /// in place of its token.
    /// </summary>
    private string Follow(MemberInfo member)
    {
        if (member is MethodBase method)
        {
            Meet(method);
            if (method.IsGenericMethod)
                Array.ForEach(method.GetGenericArguments(), Meet);
        }

        if ((member as Type ?? member.DeclaringType) is { } type)
            Meet(type);
        return $"{member.DeclaringType} {member}";
    }
}
