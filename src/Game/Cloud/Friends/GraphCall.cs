using System.Text;
using System.Text.Json;
using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.App.Outside.Web;

namespace Marrowbloom.Game.Cloud.Friends;

/// <summary>Reads from the friends' network. Nothing of a reply becomes a path unchecked.</summary>
internal static class GraphCall
{
    private const int MostPages = 200;
    private const int LongestName = 100;

    /// <summary>A reply that is no JSON object, or that tells of an error, is an error.</summary>
    public static Answer<JsonElement> Get(string path)
    {
        var answer = Gateway.Social.Graph(Verb.Get, path).Map(Json.Read).Check(reply =>
            reply.IsObject() && !reply.Field("error").IsObject()
                ? Reply<JsonElement>.Of(reply)
                : Reply<JsonElement>.Failed("the friends' network sent no usable reply"));
        answer.Watch(_ => FacebookManager.Instance.NoticeRejection());
        return answer;
    }

    /// <summary>
    /// The "data" of all pages. They are followed by their cursor, never by the address that a reply names.
    /// </summary>
    public static Answer<List<JsonElement>> GetAll(string path)
    {
        var items = new List<JsonElement>();
        return Follow(path, pages: 1);

        Answer<List<JsonElement>> Follow(string page, int pages) => Get(page).Next(reply =>
        {
            items.AddRange(reply.Field("data").Items());
            var paging = reply.Field("paging");
            var cursor = paging.Field("cursors").Text("after");
            return cursor.Length == 0 || paging.Text("next").Length == 0 ? Answer.Of(items)
                : pages < MostPages ? Follow($"{path}?after={Uri.EscapeDataString(cursor)}", pages + 1)
                : Answer.Error<List<JsonElement>>("the list has no end");
        });
    }

    /// <summary>The same answer, but an error if this login has ended before it arrives.</summary>
    public static Answer<T> ForThisLogin<T>(this Answer<T> answer) =>
        answer.While(() => FacebookManager.Me, "the reply is for a former login");

    /// <summary>A person's name on one line.</summary>
    public static string NameOf(JsonElement person) =>
        string.Concat(person.Text("name").EnumerateRunes().Where(letter => !Rune.IsControl(letter))
            .Take(LongestName)).Trim();
}
