using System.Numerics;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Input;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Text;

namespace Marrowbloom.Engine.Tests.Interface;

public sealed class CaretTests
{
    private readonly GameHost _host = new();

    // the caret is where "|" gets typed in the end
    [Theory]
    [InlineData("abc", "Left Left", "a|bc")]
    [InlineData("abc", "Right Home Left Right", "a|bc")]
    [InlineData("abc", "Home Delete End Delete", "bc|")]
    [InlineData("a🍄b", "Left Left Delete", "a|b")]
    [InlineData("e\u0301x", "Home Right", "e\u0301|x")]
    [InlineData("<b>\n<b>", "Left Up", "<b|>\n<b>")]
    [InlineData("ab\n\ncd", "Up", "ab\n|\ncd")]
    [InlineData("ab\ncd", "Home Left Home Up Down Down End", "ab\ncd|")]
    [InlineData("mmmmmmm mmmmmmm", "Home", "mmmmmmm |mmmmmmm")]
    [InlineData("mmmmmmm mmmmmmm", "Up End", "mmmmmmm| mmmmmmm")]
    public void Keys_move_the_caret_between_whole_signs(string written, string keys, string expected)
    {
        var field = Field(written, hasLines: true);
        foreach (var key in keys.Split(' '))
            _host.Input.Edit(Enum.Parse<EditKey>(key));
        _host.Type("|");
        Assert.Equal(expected, field.Text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_long_text_follows_the_caret_and_a_click_finds_what_is_seen(bool hasLines)
    {
        var field = Field(string.Join(' ', Enumerable.Range(100, 60)), hasLines);
        ClickTopLeft(field);
        var firstSeen = field.Caret;
        Assert.InRange(firstSeen, 150, field.Text.Length - 8);
        ClickTopLeft(field);
        Assert.InRange(field.Caret, firstSeen - (hasLines ? 20 : 1), firstSeen);

        for (var i = 0; i < 40; i++)
            _host.Input.Edit(i % 2 == 0 ? EditKey.Home : EditKey.Up);
        _host.Input.Edit(EditKey.Right);
        ClickTopLeft(field);
        _host.Type("x");
        Assert.StartsWith("x100", field.Text);
    }

    [Fact]
    public void A_suggestion_stays_once_the_caret_was_moved_in_it()
    {
        var field = Field("You", hasLines: false);
        field.IsSuggestion = true;
        _host.Input.Edit(EditKey.Left);
        _host.Type("\b!");
        Assert.Equal("Y!u", field.Text);
    }

    private UiField Field(string text, bool hasLines)
    {
        var style = TextStyle.Plain with { Size = 30 };
        var field = new UiField(new UiCanvas(_host.Root), style)
        {
            Size = new(300, hasLines ? 120 : 50),
            HasLines = hasLines,
            MostLetters = 500,
            Text = text,
        };
        field.Focus();
        return field;
    }

    private void ClickTopLeft(UiField field)
    {
        var place = _host.View.ToPixels(field.ToWorld(new Vector2(field.Box.Least.X + 2, field.Box.Most.Y - 18)));
        _host.Tap(place.X, place.Y);
    }
}
