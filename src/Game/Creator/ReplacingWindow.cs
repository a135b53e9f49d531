using Marrowbloom.Engine.Tasks;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Game.Creator;

/// <summary>A tool that replaces the designer's documents by those of a server, one file after the other.</summary>
/// <param name="site">The server.</param>
/// <param name="setting">The setting that holds its address.</param>
public abstract class ReplacingWindow(Site site, string setting) : ToolWindow
{
    private static readonly string[] Suffixes = ["", "_MP", "_M", "_H", "_1", "_SPL", "_EM", "_SP"];

    public string Message { get; private set; } = "";

    /// <summary>Lists what was written.</summary>
    public string Replaced { get; private set; } = "";

    protected bool IsRunning { get; private set; }

    private bool HasServer => KeyManager.Instance.GetFieldValue(setting, "").Length > 0;

    protected override void OnOpening() => Message = HasServer ? "" : $"No server is set ({setting}).";

    protected override void OnClosed() => StopReplacing();

    protected void Replace(string folder, int from, int to)
    {
        StopReplacing();
        if (!DesignerFiles.IsName(folder))
            Message = "A folder's name has only letters, digits, _ and -.";
        else if (HasServer)
            Run(ReplaceAllLevelsFromRemote(folder, from, to), nameof(ReplaceAllLevelsFromRemote));
    }

    protected void StopReplacing()
    {
        Stop(nameof(ReplaceAllLevelsFromRemote));
        if (IsRunning)
            (IsRunning, Message) = (false, "STOPPED");
    }

    private IEnumerator<Wait> ReplaceAllLevelsFromRemote(string folder, int from, int to)
    {
        (IsRunning, Replaced, Message) = (true, "Replaced : ", "REPLACING...");
        for (var level = from; level <= to; level++)
        {
            foreach (var suffix in Suffixes)
            {
                var name = $"{level}{suffix}";
                var answer = Gateway.Web.Send(new(site, Verb.Get, $"{folder}/{DesignerFiles.FileOf(name)}"));
                yield return answer.Arrived;
                var isStored = answer.Reply is { IsOk: true, Value: { IsSuccess: true } reply }
                    && DesignerFiles.Store(name, reply.Text.TrimStart('\uFEFF'));
                Message = isStored ? $"REPLACING : {level}" : $"ERROR : {level}";
                if (isStored)
                    Replaced += name == "1" ? name : $",{name}";
            }
        }

        (IsRunning, Message) = (false, "REPLACE DONE");
    }
}
