using System.Numerics;
using Marrowbloom.Engine.Drawing;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Engine.Particles;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Game.Screens.Parts;

/// <summary>What flies through the air when there is something to celebrate.</summary>
public static class Petals
{
    private static readonly Colour[] Hues =
    [
        Colour.Hex("#FFD23C"), Colour.Hex("#7AD0FF"), Colour.Hex("#F58FB8"), Colour.Hex("#D9A8FF"),
        Colour.Hex("#8EE06A"), Colour.White,
    ];

    private static readonly Spray Sparks = new()
    {
        Pictures = ["ui/spark"],
        Count = 14,
        Life = (0.4f, 0.8f),
        Speed = (180, 460),
        Drag = 2,
        Size = (22, 52),
        Growth = 0.3f,
        Spin = (-200, 200),
        Colour = Colour.Hex("#FFE27A"),
        IsLight = true,
    };

    // light is lost on a cream sheet, and much of it in one place is a white blot
    private static readonly Spray SolidSparks = Sparks with { Colour = Colour.Hex("#FFC628"), IsLight = false };

    /// <summary>Golden sparks that leave the middle of a picture.</summary>
    public static void Spark(UiRect picture)
    {
        var sparks = new SprayObject(picture, Sparks);
        sparks.After(1, sparks.Destroy);
    }

    /// <summary>
    /// Sparks for a bright ground, at a place in the world. Nothing of them stays, so it may happen again and again.
    /// </summary>
    public static void SparkAt(UiRect parent, Vector2 place, float scale)
    {
        var spot = new UiRect(parent, "Sparks") { WorldPosition = place, Scale = new(scale) };
        _ = new SprayObject(spot, SolidSparks);
        spot.Add(new Fleeting());
        spot.After(1, spot.Destroy);
    }

    /// <summary>Small sparks that leave a place without end, for something on the move.</summary>
    public static SprayObject Fizz(GameObject parent, Colour colour) => new(parent, new Spray
    {
        Pictures = ["ui/spark"],
        Count = 16,
        Over = 0.5f,
        Loops = true,
        Life = (0.3f, 0.5f),
        Speed = (70, 190),
        Size = (22, 44),
        Growth = 0.3f,
        Spin = (-200, 200),
        Colour = colour,
    });

    /// <summary>Coins and stars that spring from a place on a picture and fall.</summary>
    public static void Coins(UiRect picture, Vector2 from)
    {
        var fountain = new SprayObject(picture, new Spray
        {
            Pictures = ["ui/coin", "ui/star-full"],
            Count = 26,
            Life = (0.7f, 1.3f),
            Speed = (260, 600),
            Angle = (35, 145),
            Gravity = new(0, -900),
            Size = (20, 40),
            Spin = (-300, 300),
        });
        fountain.Position = from;
        fountain.After(1.5, fountain.Destroy);
    }

    /// <summary>Glints that come and go on a picture for as long as it shows.</summary>
    public static void Twinkle(UiRect picture, float after = 0) => _ = new SprayObject(picture, new Spray
    {
        Pictures = ["effects/spark"],
        Count = 5,
        Delay = after,
        Over = 2.4f,
        Loops = true,
        Life = (0.5f, 0.8f),
        Speed = (0, 8),
        Area = picture.Size * 0.6f,
        Size = (picture.Size.Y * 0.3f + 24, picture.Size.Y * 0.45f + 32),
        Growth = 0.3f,
        Spin = (-90, 90),
        Colour = Colour.White,
        IsLight = true,
    });

    /// <summary>A layer for a <see cref="Shower"/>, above what the window has so far and below the rest.</summary>
    public static UiRect Air(UiRect root)
    {
        var air = new UiRect(root, "Air");
        air.Fill();
        return air;
    }

    /// <summary>Petals burst from a place and then go on falling over the whole screen.</summary>
    public static void Shower(UiRect screen, Vector2 from)
    {
        var burst = new GameObject(screen) { Position = from };
        var above = new GameObject(screen) { Position = new(0, screen.Size.Y / 2 + 40) };
        foreach (var hue in Hues)
        {
            _ = new SprayObject(burst, new Spray
            {
                Pictures = ["effects/petal", "effects/paper"],
                Count = 9,
                Life = (1.4f, 2.4f),
                Speed = (350, 1100),
                Angle = (15, 165),
                Gravity = new(0, -620),
                Drag = 1.1f,
                Size = (16, 30),
                Spin = (-300, 300),
                Colour = hue,
            });
            _ = new SprayObject(above, new Spray
            {
                Pictures = ["effects/petal"],
                Count = 5,
                Delay = 0.8f,
                Over = 9,
                Loops = true,
                Life = (8, 9),
                Speed = (110, 190),
                Angle = (255, 285),
                Area = new(screen.Size.X, 0),
                Size = (14, 26),
                Spin = (-120, 120),
                FadesFrom = 0.9f,
                Colour = hue,
            });
        }
    }
}
