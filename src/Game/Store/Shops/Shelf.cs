using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Offers;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Shops;

/// <summary>
/// The frame of a shop: two columns of cards, or one strip on a wide screen, with the offers first. It scrolls when
/// they need more room, and lets the buttons hop one after another.
/// </summary>
internal sealed class Shelf : Panel
{
    private const float Gap = 14;
    private const float Edge = 32;
    private const float Top = 70;
    private const float FlagRoom = 22;
    private const float NoteHeight = 44;
    private const float CardHeight = 274;
    private const float UprightLength = 3 * CardHeight + 2 * Gap;

    private readonly List<(UiRect Button, UiImage Glint)> _buttons = [];
    private readonly bool _isStrip;
    private readonly UiScroll _scroll;
    private readonly UiRect _content;
    private readonly string _note;
    private float _length;
    private bool _isRowHalf;

    /// <param name="root">The window's root.</param>
    /// <param name="title">The text on the ribbon.</param>
    /// <param name="note">A line below the cards, or none.</param>
    public Shelf(UiRect root, string title, string note = "")
        : base(root, default, title)
    {
        (_isStrip, _note) = (root.Size.X > root.Size.Y * 1.2f, note);
        _scroll = new UiScroll(this, _isStrip).From(At.Top).Place(At.Top, 0, -Top);
        _content = new UiRect(_scroll, "Cards");
        foreach (var part in Children.OfType<UiRect>().Where(part => part != _scroll).ToList())
            part.SetSiblingIndex(int.MaxValue);
    }

    public void AddOffer(SkuData product, Action buy)
    {
        var offers = OfferController.Instance;
        var width = _isStrip ? 520 : Width - 2 * Edge;
        var card = new OfferCard(_content, product, width, buy, offers.GetOfferTitle(), () => offers.Clock.Left);
        Put(card, isHalf: false);
        Highlight(card, card.Button, new(-width / 2 + 190, 70));
    }

    /// <summary>Adds a card and returns the room on it above its button.</summary>
    public UiRect AddCard(Func<UiRect, Vector2, GatedButton> makeButton, string flag = "")
    {
        var size = _isStrip ? new Vector2(186, OfferCard.Height) : new((Width - 2 * Edge - Gap) / 2, CardHeight);
        var card = new UiImage(_content, flag.Length > 0 ? "ui/slot-on" : "ui/slot") { Size = size };
        Put(card, isHalf: !_isStrip);
        var room = new UiRect(card, "Goods") { Size = size - new Vector2(20, 100) }.From(At.Top).Place(At.Top, 0, -10);
        var button = makeButton(new UiRect(card, "Hop").Place(At.Bottom, 0, 52), new(MathF.Min(200, size.X - 22), 74));
        if (flag.Length > 0)
            new CardFlag(card, flag, MathF.Min(size.X, 226)).Place(At.Top, 0, 0);
        Highlight(card, button, new(44, size.Y / 2 - 56));
        return room;
    }

    protected override void Arrange()
    {
        var length = _length - Gap;
        var (across, along) = _isStrip
            ? (OfferCard.Height + FlagRoom, MathF.Min(length, Wide.X + 20 - 2 * Edge))
            : (Width - 2 * Edge, MathF.Min(length, UprightLength) + FlagRoom);
        _content.Size = _isStrip ? new(length, across) : new(across, length + FlagRoom);
        _scroll.Size = _isStrip ? new(along, across) : new(across, along);
        Size = _scroll.Size + new Vector2(2 * Edge, Top + 40 + (_note.Length > 0 ? NoteHeight : 0));
        if (_note.Length > 0)
            new Label(this, _note, Ink.Plain, new(ContentWidth, NoteHeight)).Place(At.Bottom, 0, 36 + NoteHeight / 2);
        StartButtonAnimation();
        base.Arrange();
    }

    private void Put(UiRect card, bool isHalf)
    {
        card.From(At.TopLeft);
        if (_isStrip)
            card.Place(At.TopLeft, _length, -FlagRoom);
        else if (_isRowHalf)
            card.Place(At.TopLeft, card.Size.X + Gap, card.Size.Y + Gap - _length - FlagRoom);
        else
            card.Place(At.TopLeft, 0, -_length - FlagRoom);
        if (!_isRowHalf)
            _length += (_isStrip ? card.Size.X : card.Size.Y) + Gap;
        _isRowHalf = isHalf && !_isRowHalf;
    }

    private void Highlight(UiRect card, GatedButton button, Vector2 glint)
    {
        if (!button.IsEnabled)
            return;
        button.Face.Punch(new(0.08f), 0.35, swings: 1).SetDelay(0.36 + 0.11 * _buttons.Count);
        _buttons.Add((button, new UiImage(card, "ui/spark") { Size = new(54), Position = glint, Scale = default }));
    }

    // PERF: one looping tween for all buttons, so that a shop at rest allocates nothing
    private void StartButtonAnimation()
    {
        const double Rest = 1, Apart = 0.2, Hop = 0.8, After = 2;
        var lap = Rest + Apart * _buttons.Count + After;
        Count(0, lap, lap, time =>
        {
            for (var i = 0; i < _buttons.Count; i++)
            {
                var share = (float)Math.Clamp((time - Rest - Apart * i) / Hop, 0, 1);
                var swing = MathF.Sin(share * 2 * MathF.Tau) * (1 - share) * (1 - share);
                var (button, glint) = _buttons[i];
                button.Parent!.Scale = Vector2.One + new Vector2(-0.08f, 0.12f) * swing;
                (glint.Scale, glint.Turn) = (new(MathF.Sin(share * MathF.PI)), share * 90);
            }
        }).SetEase(Ease.Linear).SetLoops(-1);
    }
}
