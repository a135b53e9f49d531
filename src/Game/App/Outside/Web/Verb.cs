namespace Marrowbloom.Game.App.Outside.Web;

/// <summary>The method of a web request.</summary>
public enum Verb
{
    Get,
    Post,
    Put,
    Patch,
    Delete,
}
