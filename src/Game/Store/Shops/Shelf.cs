using System.Numerics;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Tweens;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Store.Goods;
using Marrowbloom.Game.Store.Offers;
using Marrowbloom.Game.Store.Selling;

namespace Marrowbloom.Game.Store.Shops;

/// <summary>
/// The frame of a shop, with the offers first and the packs in rows. It scrolls when they need more room: downwards, or
/// sideways on a wide screen. Its buttons hop one after another.
/// </summary>
internal sealed class Shelf : Panel
{
    private const float Gap = 14;
    private const float Edge = 22;
    private const float Top = 66;
    private const float FlagRoom = 26;
    private const float NoteHeight = 44;
    private const float Bottom = 40;

    // of what shows at once, without the room for a flag
    private const float MostLength = 850;
    private const float WideLength = 1214;
    private const float WideHeight = 548;
    private const float WideOffer = 400;

    private readonly List<(UiRect Button, UiImage Glint)> _buttons = [];
    private readonly List<UiRect> _offers = [];
    private readonly List<UiRect> _packs = [];
    private readonly UiScroll _scroll;
    private readonly UiRect _content;
    private readonly string _note;

    /// <param name="root">The window's root.</param>
    /// <param name="title">The text on the ribbon.</param>
    /// <param name="columns">How many packs stand side by side, and how many on a wide screen.</param>
    /// <param name="note">A line below the cards, or none.</param>
    public Shelf(UiRect root, string title, (int Upright, int Wide) columns, string note = "")
        : base(root, default, title)
    {
        IsWide = root.Size.X > root.Size.Y * 1.2f;
        (Columns, _note) = (IsWide ? columns.Wide : columns.Upright, note);
        _scroll = new UiScroll(this, IsWide).From(At.Top).Place(At.Top, 0, -Top);
        _content = new UiRect(_scroll, "Cards");
        foreach (var part in Children.OfType<UiRect>().Where(part => part != _scroll).ToList())
            part.SetSiblingIndex(int.MaxValue);
    }

    public bool IsWide { get; }

    /// <summary>How many packs stand side by side.</summary>
    public int Columns { get; }

    /// <summary>Whether packs on a wide screen are narrower beside an offer, so that all of them show at once.</summary>
    public bool MakesRoomForOffer { get; init; }

    private float Across => IsWide ? WideLength : Width - 2 * Edge;

    // the width of a row of packs
    private float RowWidth => IsWide && MakesRoomForOffer && _offers.Count > 0 ? Across - WideOffer - Gap : Across;

    public void AddOffer(SkuData product, Action buy)
    {
        var offers = OfferController.Instance;
        var size = IsWide ? new Vector2(WideOffer, WideHeight) : new(Across, OfferCard.Height);
        var card = new OfferCard(_content, product, size, buy, offers.GetOfferTitle(), () => offers.Clock.Left);
        _offers.Add(card);
        Highlight(card, card.Button, new(-size.X / 2 + 190, 70));
    }

    /// <summary>Adds a card and returns the room for its goods.</summary>
    /// <param name="height">The card's height.</param>
    /// <param name="number">How much it is; empty: the goods tell.</param>
    /// <param name="makeButton">Makes the button that buys it.</param>
    /// <param name="flag">Stands across its top.</param>
    public UiRect AddPack(
        float height, string number, Func<UiRect, Vector2, GatedButton> makeButton, string flag = "")
    {
        var width = (RowWidth - Gap * (Columns - 1)) / Columns;
        var card = new PackCard(_content, new(width, height), number, makeButton, flag);
        _packs.Add(card);
        Highlight(card, card.Button, new(44, height / 2 - 56));
        return card.Goods;
    }

    protected override void Arrange()
    {
        var (x, y) = (0f, FlagRoom);
        foreach (var offer in _offers)
        {
            offer.From(At.TopLeft).Place(At.TopLeft, x, -y);
            if (IsWide)
                x += offer.Size.X + Gap;
            else
                y += offer.Size.Y + Gap;
        }

        foreach (var row in _packs.Chunk(Columns))
        {
            foreach (var (i, pack) in row.Index())
                pack.From(At.TopLeft).Place(At.TopLeft, x + i * (pack.Size.X + Gap), -y);
            y += row[0].Size.Y + Gap;
        }

        _content.Size = new(x + RowWidth, y - Gap);
        _scroll.Size = new(Across, IsWide ? y - Gap : MathF.Min(y - Gap, FlagRoom + MostLength));
        Size = _scroll.Size + new Vector2(2 * Edge, Top + Bottom + (_note.Length > 0 ? NoteHeight : 0));
        if (_note.Length > 0)
            new Label(this, _note, Ink.Plain, new(ContentWidth, NoteHeight)).Place(At.Bottom, 0, 36 + NoteHeight / 2);
        StartButtonAnimation();
        base.Arrange();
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
        const double First = 2, Apart = 2, Interval = 8, Hop = 0.8;
        var start = Host.Clock.Game;
        Count(0, 1, 1, _ =>
        {
            for (var i = 0; i < _buttons.Count; i++)
            {
                var time = Host.Clock.Game - start - First - Apart * i;
                var share = time < 0 ? 0 : (float)Math.Min(time % Interval / Hop, 1);
                var swing = MathF.Sin(share * 2 * MathF.Tau) * (1 - share) * (1 - share);
                var (button, glint) = _buttons[i];
                button.Parent!.Scale = Vector2.One + new Vector2(-0.08f, 0.12f) * swing;
                (glint.Scale, glint.Turn) = (new(MathF.Sin(share * MathF.PI)), share * 90);
            }
        }).SetEase(Ease.Linear).SetLoops(-1);
    }
}
