using System.Xml.Linq;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>The record of the lives that were sent from this device: who sent one to whom, and when.</summary>
internal sealed class GameDataManager
{
    private const string Element = "FBReqData";

    private readonly PlayerFile _file = new("FacebookData.xml", "FacebookData");

    private XElement Root => field ??= _file.Open();

    /// <summary>When it was sent, to the second; null when there is no such record.</summary>
    public DateTime? Get_RequestTimeStamp(string meId, string fbId, string data) =>
        MomentKind.Past.Read(Find(meId, fbId, data)?.Text("TimeStamp").Split('.')[0] ?? "");

    public void Insert_FBAppRequestNode(string meId, string fbId, string data, double timeStamp)
    {
        Root.Add(new XElement(
            Element,
            new XAttribute("MeId", meId),
            new XAttribute("FbId", fbId),
            new XAttribute("Data", data),
            new XAttribute("TimeStamp", timeStamp)));
        _file.Save(Root);
    }

    public void Remove_FBAppRequestNode(string meId, string fbId, string data)
    {
        if (Find(meId, fbId, data) is not { } record)
            return;
        record.Remove();
        _file.Save(Root);
    }

    private XElement? Find(string meId, string fbId, string data) => Root.Descendants(Element).FirstOrDefault(
        record => record.Text("MeId") == meId && record.Text("FbId") == fbId && record.Text("Data") == data);
}
