using System.Numerics;
using Marrowbloom.Engine.Scene;

namespace Marrowbloom.Engine.Input;

/// <summary>
/// What the player does, in the order it comes in. The window and tests report it at any time; the game hears of it at the
/// start of the next step.
/// </summary>
public sealed class PlayerInput
{
    private readonly Queue<(Kind What, Vector2 Place, string Text)> _events = new();
    private readonly InputGate _gate;
    private readonly Pointer _pointer;

    internal PlayerInput(InputGate gate, Pointer pointer)
    {
        _gate = gate;
        _pointer = pointer;
    }

    private enum Kind
    {
        Press,
        Move,
        Release,
        Wheel,
        Back,
        Type,
    }

    /// <summary>Escape, or a phone's back key, while the input gate is open.</summary>
    public Signal BackPressed { get; } = new();

    /// <summary>Characters as they were typed or pasted; '\b' takes one away, '\n' ends the entry.</summary>
    public Signal<string> Typed { get; } = new();

    internal bool HasWork => _events.Count > 0;

    /// <summary>The mouse button or a finger goes down at a pixel of the window, counted from the top left.</summary>
    public void Press(float x, float y) => _events.Enqueue((Kind.Press, new(x, y), ""));

    public void Move(float x, float y) => _events.Enqueue((Kind.Move, new(x, y), ""));

    public void Release(float x, float y) => _events.Enqueue((Kind.Release, new(x, y), ""));

    /// <summary>The mouse wheel turned by so many notches, away from the player if above 0.</summary>
    public void Wheel(float notches) => _events.Enqueue((Kind.Wheel, new(0, notches), ""));

    public void Back() => _events.Enqueue((Kind.Back, default, ""));

    /// <inheritdoc cref="Typed"/>
    public void Type(string text) => _events.Enqueue((Kind.Type, default, text));

    internal void Step()
    {
        for (var count = _events.Count; count > 0; count--)
        {
            var (what, place, text) = _events.Dequeue();
            switch (what)
            {
                case Kind.Press:
                    _pointer.Press(place);
                    break;
                case Kind.Move:
                    _pointer.Move(place);
                    break;
                case Kind.Release:
                    _pointer.Release(place);
                    break;
                case Kind.Wheel:
                    _pointer.Wheel(place.Y);
                    break;
                case Kind.Back when _gate.IsOpen:
                    BackPressed.Emit();
                    break;
                case Kind.Type:
                    Typed.Emit(text);
                    break;
            }
        }
    }
}
