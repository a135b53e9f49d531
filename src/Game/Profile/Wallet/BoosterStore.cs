using Marrowbloom.Game.App.Formats;
using Marrowbloom.Game.Profile.Files;

namespace Marrowbloom.Game.Profile.Wallet;

/// <summary>The boosters held, in the order of the user file.</summary>
internal sealed class BoosterStore
{
    // far below the largest number, so that no gift on top of it can wrap around
    private const int Most = 1_000_000;

    // the boosters of later versions, of which the players of older ones get two each
    private static readonly (int Id, string Description)[] Later =
        [(7, "Rainbow"), (8, "Bomb-Plus"), (9, "Rocket"), (10, "Bomb-Stripe")];

    private readonly UserFile _file;
    private readonly List<PowerData> _powers = [];

    public BoosterStore(UserFile file)
    {
        _file = file;
        Read();
    }

    public IReadOnlyList<PowerData> Powers => _powers;

    public PowerData? Find(int id) => _powers.Find(power => power.PowerId == id);

    public void Set(PowerData power, int count)
    {
        count = Math.Clamp(count, 0, Most);
        _powers[_powers.IndexOf(power)] = power with { PowerCount = count };
        foreach (var element in _file.Powers.Where(element => element.Whole("id") == power.PowerId))
            element.SetAttributeValue("value", count);
        _file.Save();
    }

    public void AddLaterOnes()
    {
        if (_powers.Count == 0)
            return;
        foreach (var (id, description) in Later.Where(later => Find(later.Id) is null))
            _file.AddPower(id, description, count: 2);
        _file.Save();
        Read();
    }

    private void Read()
    {
        _powers.Clear();
        foreach (var element in _file.Powers)
        {
            var count = Math.Clamp(element.Whole("value"), 0, Most);
            _powers.Add(new(element.Whole("id"), count, element.Text("Desc")));
        }
    }
}
