using Marrowbloom.ContentBuilder.Notices;

namespace Marrowbloom.Engine.Tests.Content;

/// <summary>What players read of the libraries in their folder.</summary>
public sealed class NoticesTests : IDisposable
{
    private const string Permission = "Permission is hereby granted, free of charge, to any person.\nOTHER DEALINGS IN THE\nSOFTWARE.";

    private readonly string _packages = Directory.CreateTempSubdirectory("packages").FullName;

    public void Dispose() => Directory.Delete(_packages, recursive: true);

    [Fact]
    public void Each_package_is_named_with_its_own_words_and_the_build_hears_of_those_that_say_too_little()
    {
        string[] files =
        [
            Add("Song", "<license type=\"file\">LICENSE</license>", ("LICENSE", "Song may be sung by all.")),
            Add("Dance", "<license type=\"expression\">Unlicense OR MIT</license><copyright>© Dora</copyright>"),
            Add("Riddle", "<license type=\"expression\">Zeta-1.0</license>"),
            Add("Silence", "<projectUrl>https://silence.test</projectUrl>"),
            Path.Combine(_packages, "Own.dll"),
        ];
        Add("Unused", "", ("THIRD-PARTY-NOTICES.TXT", $"About others.\r\n{Permission}\r\nMore about others."));
        var target = Path.Combine(_packages, "Notices.txt");

        var faults = NoticesFile.Write(files, _packages, target);

        var text = File.ReadAllText(target);
        Assert.Equal(["Riddle 1.0", "Silence 1.0"], faults.Select(fault => fault[..fault.IndexOf(" name", StringComparison.Ordinal)]));
        Assert.Contains("Song 1.0, by Ann\n", text);
        Assert.Contains("\nSong may be sung by all.\n", text);
        Assert.Contains("\n© Dora\nLicence: MIT,", text);
        Assert.EndsWith($"\nMIT\n\n{Permission}\n", text);
        Assert.DoesNotContain("Unused", text);
    }

    [Fact]
    public void The_sound_library_comes_with_the_licence_that_its_package_leaves_out()
    {
        var library = Add("MonoGame.Library.OpenAL", "", ("LICENSE", "Portions are licensed otherwise."));
        var target = Path.Combine(_packages, "Notices.txt");

        Assert.Empty(NoticesFile.Write([library], _packages, target));

        var text = File.ReadAllText(target);
        Assert.Contains("\nPortions are licensed otherwise.\n", text);
        Assert.Contains("GNU LIBRARY GENERAL PUBLIC LICENSE", text);
    }

    /// <returns>The package's library.</returns>
    private string Add(string name, string facts, params (string Name, string Text)[] files)
    {
        var folder = Directory.CreateDirectory(Path.Combine(_packages, name, "1.0", "lib")).Parent!.FullName;
        File.WriteAllText(
            Path.Combine(folder, $"{name}.nuspec"),
            $"<package><metadata><id>{name}</id><version>1.0</version><authors>Ann</authors>{facts}</metadata></package>");
        foreach (var file in files)
            File.WriteAllText(Path.Combine(folder, file.Name), file.Text);
        var library = Path.Combine(folder, "lib", $"{name}.dll");
        File.WriteAllText(library, "");
        return library;
    }
}
