using System.Text;
using Marrowbloom.Engine.Hosting;
using Marrowbloom.Game.App.Configuration;
using Marrowbloom.Game.App.Outside;
using Marrowbloom.Game.Levels;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Profile.Wallet;
using Marrowbloom.Game.Spare.Records;
using Marrowbloom.Game.Start;
using Marrowbloom.Game.Start.Samples;
using Marrowbloom.Game.Tests.App;

namespace Marrowbloom.Game.Tests.Profile;

public sealed class SequenceTests : IDisposable
{
    private readonly OwnContent _content = new("config/LevelSequences.xml", """
        <Sequences>
          <Sequence sequenceId="5" />
          <Sequence sequenceId="1" />
          <Sequence sequenceId="9" startLevel="1" endLevel="20">
            <Difficulty name="Special" levels="2,3" />
            <Unlock name="Hammer" level="1" />
          </Sequence>
        </Sequences>
        """);

    public void Dispose() => _content.Dispose();

    [Theory]
    [InlineData("""{"incrementalvalue":{"N":"5"}}""", 9)]
    [InlineData("""{"incrementalvalue":{"N":"-1"}}""", 9)]
    [InlineData("""{"incrementalvalue":{"N":"-2147483648"}}""", 1)]
    [InlineData("<html>", 5)]
    public void The_server_deals_a_sequence_whose_rows_win(string reply, int sequence)
    {
        var host = new GameHost(new HostOptions { Assets = _content.Assets });
        host.Provide<IServices>(new OneSite(_ => Encoding.UTF8.GetBytes(reply)));
        GameStart.Prepare(host, [new("Services", "local"), new("AWSSync", "true")]);
        SamplePlayer.TellAge();
        Constants.IsAgeAbove13 = true;
        Assert.Equal(1, UserProfile.LevelSequenceDetails!.SequenceId);

        host.Root.Run(LevelSequences.GetLevelSequenceFromServer());
        host.Run(1);
        PowerUnlocks.UpdatePanelPowers();
        Assert.Equal(sequence, ProfilePreferences.LevelSequence.Value);
        Assert.Equal(sequence == 9, LevelDifficultiesGetter.Instance.GetLevelDifficulty(3) == LevelDifficulty.Special);
        Assert.Equal(sequence == 9, UserProfile.GetUnlockpowerIds().Contains(1));
    }
}
