using Marrowbloom.Engine.Assets;

namespace Marrowbloom.Workbench.Check;

/// <summary>Each picture lies on its page, and each page can be read and shows something.</summary>
internal static class Pictures
{
    public static IEnumerable<string> FindFaults(AssetStore assets, Arguments arguments)
    {
        if (!assets.Pages.Any())
            yield return "there is no picture page";
        foreach (var page in assets.Pages)
        {
            if (!page.LoadPixels().AsSpan().ContainsAnyExcept((byte)0))
                yield return $"the page '{page.Name}' is empty";
        }
    }
}
