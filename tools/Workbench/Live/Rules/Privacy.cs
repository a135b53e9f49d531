using Marrowbloom.Game.App.Windows;
using Marrowbloom.Game.Screens.Age;
using Marrowbloom.Game.Screens.Parts;
using Marrowbloom.Game.Screens.Privacy;

namespace Marrowbloom.Workbench.Live.Rules;

/// <summary>
/// Nothing is sent before a grown-up has said yes, which is known from the player's own tap; only the store and the
/// adverts need no consent. Without services nothing is sent at all.
/// </summary>
internal static class Privacy
{
    private const int OldestChild = 16;

    public static void Watch(Computer computer, Hand hand, Persona persona)
    {
        var hasConsented = false;
        hand.Tapping += button => hasConsented |= button is TextButton { Face.Sprite.Name: var picture }
            && picture == ButtonLook.Green.Picture
            && (Window.Of(button) is PersonalizeScreen || (Window.Of(button) is EnterAge && persona.Age > OldestChild));
        computer.Stepped += () =>
        {
            foreach (var call in computer.Services.Calls)
            {
                if (!persona.HasServices)
                    throw new BrokenRule("privacy", $"without services, {call.Port} was called: {call}");
                if (!hasConsented && !computer.HasAgreed && call.Port is not ("Purchases" or "Adverts"))
                    throw new BrokenRule("privacy", $"without consent, {call.Port} was called: {call}");
            }
        };
    }
}
