using System.Globalization;
using Marrowbloom.Board.Documents;
using Marrowbloom.Engine.Hosting;

namespace Marrowbloom.Game.Creator;

/// <summary>A designer's documents: plain files in the data folder. "12_SPL" names Level-12_SPL.xml.</summary>
internal static class DesignerFiles
{
    public const int LastNumber = 10000;

    private static GameHost Host => GameHost.Current;

    /// <summary>Whether a typed name may become part of a path or an address.</summary>
    public static bool IsName(string name) =>
        name.Length > 0 && name.All(sign => char.IsAsciiLetterOrDigit(sign) || sign is '_' or '-');

    /// <summary>The level of "12" or "12_mine"; null for what names none.</summary>
    public static int? NumberOf(string name) =>
        IsName(name)
        && int.TryParse(name.Split('_')[0], NumberStyles.None, CultureInfo.InvariantCulture, out var number)
        && number is >= 1 and <= LastNumber ? number : null;

    public static string FileOf(string name) => $"Level-{name}.xml";

    /// <summary>Null for a name that is refused, and in a game without a data folder.</summary>
    public static string? PathOf(string name) =>
        IsName(name) && Host.DataFolder is { } folder ? Path.Combine(folder, FileOf(name)) : null;

    public static LevelDocument? Read(string name)
    {
        try
        {
            return PathOf(name) is { } path && File.Exists(path) ? Accept(name, File.ReadAllText(path)) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Host.Log($"{FileOf(name)} can't be read: {error.Message}");
            return null;
        }
    }

    /// <summary>Replaces a document whole, and only by one that the reader accepts.</summary>
    public static bool Store(string name, string text)
    {
        if (PathOf(name) is not { } path || Accept(name, text) is null)
            return false;
        try
        {
            File.WriteAllText(path + ".part", text);
            File.Move(path + ".part", path, overwrite: true);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Host.Log($"{FileOf(name)} can't be written: {error.Message}");
            return false;
        }
    }

    private static LevelDocument? Accept(string name, string text)
    {
        if (LevelReader.TryRead(text, out var document, out var refusal))
            return document;
        Host.Log($"{FileOf(name)} can't be played: {refusal}.");
        return null;
    }
}
