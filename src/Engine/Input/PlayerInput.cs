using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Input;

/// <summary>
/// What the player does, in the order it comes in. The window and tests report it at any time; the game hears of it at
/// the start of the next step.
/// </summary>
public sealed class PlayerInput
{
    private readonly Queue<(Kind What, Vector2 Place, string Text)> _events = new();
    private readonly Pointer _pointer;
    private Vector2? _move;

    internal PlayerInput(Pointer pointer) => _pointer = pointer;

    private enum Kind
    {
        Press,
        Move,
        Release,
        Wheel,
        Back,
        Type,
        Edit,
        Keypad,
    }

    /// <summary>Escape, or a phone's back key. Who listens asks the input gate.</summary>
    public Signal BackPressed { get; } = new();

    /// <summary>Characters as they were typed or pasted; '\b' takes one away, '\n' is Enter, '\t' Tab.</summary>
    public Signal<string> Typed { get; } = new();

    /// <summary>An arrow, Home, End or Delete; a key that is held repeats.</summary>
    public Signal<EditKey> Edited { get; } = new();

    /// <summary>The digit of a key of the number pad, unless a field is being written in.</summary>
    public Signal<int> KeypadPressed { get; } = new();

    /// <summary>The field that takes what is typed, or none.</summary>
    public UiField? Focused { get; internal set; }

    /// <summary>Something has come in of which the game has not heard yet.</summary>
    public bool HasWork => _events.Count > 0 || _move is not null;

    /// <summary>The mouse button or a finger goes down at a pixel of the window, counted from the top left.</summary>
    public void Press(float x, float y) => Add(Kind.Press, new(x, y));

    /// <summary>
    /// A fast mouse reports many places between two steps: of those in a row only the last one counts.
    /// </summary>
    public void Move(float x, float y) => _move = new(x, y);

    public void Release(float x, float y) => Add(Kind.Release, new(x, y));

    /// <summary>The mouse wheel turned by so many notches, away from the player if above 0.</summary>
    public void Wheel(float notches) => Add(Kind.Wheel, new(0, notches));

    public void Back() => Add(Kind.Back);

    /// <inheritdoc cref="Typed"/>
    public void Type(string text) => Add(Kind.Type, text: text);

    /// <inheritdoc cref="Edited"/>
    public void Edit(EditKey key) => Add(Kind.Edit, new((int)key, 0));

    /// <inheritdoc cref="KeypadPressed"/>
    public void Keypad(int digit) => Add(Kind.Keypad, new(digit, 0));

    internal void Step()
    {
        AddMove();
        for (var count = _events.Count; count > 0; count--)
        {
            var (what, place, text) = _events.Dequeue();
            switch (what)
            {
                case Kind.Press:
                    _pointer.Press(place);
                    break;
                case Kind.Move:
                    _pointer.Move(place);
                    break;
                case Kind.Release:
                    _pointer.Release(place);
                    break;
                case Kind.Wheel:
                    _pointer.Wheel(place.Y);
                    break;
                case Kind.Back:
                    BackPressed.Emit();
                    break;
                case Kind.Keypad when Focused is null:
                    KeypadPressed.Emit((int)place.X);
                    break;
                case Kind.Type:
                    Typed.Emit(text);
                    break;
                case Kind.Edit:
                    Edited.Emit((EditKey)place.X);
                    break;
            }
        }
    }

    private void Add(Kind what, Vector2 place = default, string text = "")
    {
        AddMove();
        _events.Enqueue((what, place, text));
    }

    private void AddMove()
    {
        if (_move is { } place)
            _events.Enqueue((Kind.Move, place, ""));
        _move = null;
    }
}
