using Marrowbloom.Board.Model;

namespace Marrowbloom.Board.Elements.Doors;

/// <summary>Falls like a piece, and gives up what it holds only while its door is open.</summary>
internal abstract class Door(Origin origin) : Element(origin)
{
    public bool IsOpen { get; private set; } = origin.Form.Variant == 1;

    /// <summary>A move has been counted.</summary>
    public abstract void TakeTurn();

    public override void Hash(ref StateHash hash) => hash.Add(IsOpen);

    protected void Swing()
    {
        IsOpen = !IsOpen;
        Act();
    }
}
