/*
 * Builds a round button from its width alone, so that one number sizes the button, the video icon,
 * the prize picture and the amount. The height is 1.0625 times the width: 104 gives 110.5, with a
 * video icon of 72.8.
 */
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Scene;
using Marrowbloom.Game.Screens.Parts;

namespace Marrowbloom.Game.Store.Adverts.Videos;

/// <summary>The round button that leads to a video, with what that earns at its foot.</summary>
internal sealed class VideoButton : GatedButton
{
    public VideoButton(GameObject parent, float width, string prize, string amount, Action action)
        : base(parent, "ui/round-plain", new(width, width * 1.0625f), action)
    {
        _ = new UiImage(Face, "icons/video") { Size = new(width * 0.7f), Position = new(0, width * 0.06f) };
        new UiImage(Face, prize) { Size = new(width * 0.46f) }.Place(At.BottomRight, -width * 0.08f, width * 0.14f);
        new UiText(Face, amount, Ink.Rimmed(width * 0.5f, 4, Ink.Plum)) { Hugs = true }
            .Place(At.Bottom, -width * 0.1f, width * 0.1f);
    }
}
