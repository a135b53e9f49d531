using Marrowbloom.Engine.Hosting;
using Marrowbloom.Engine.Interface;
using Marrowbloom.Game.App.Frame;
using Marrowbloom.Game.App.Localisation;
using Marrowbloom.Game.Profile;
using Marrowbloom.Game.Screens.Loading;
using Marrowbloom.Game.Start;

namespace Marrowbloom.Game.Tests.Screens;

/// <summary>The picture on the way into a level.</summary>
public sealed class LoadingHintTests
{
    private readonly GameHost _host = new();

    public LoadingHintTests() => GameStart.Prepare(_host);

    private static UiRect PictureOf(GameHost host) =>
        host.Root.All<UiRect>().First(shown => shown.Name == nameof(LoadingHint));

    [Fact]
    public void Beginners_read_something_new_each_time_and_go_on_by_a_tap_or_by_themselves()
    {
        var read = new HashSet<string>();
        for (var level = 1; level <= 10; level++)
        {
            UserProfile.CurrentLevel = level;
            GameUIController.Instance.ShowLoading(1.5, withHint: true);
            _host.Run(1.9);
            Assert.Equal(level > 1, GameUIController.Instance.IsLoading);
            if (level == 1)
                continue;
            Assert.True(read.Add(PictureOf(_host).All<UiText>()[0].Text));
            if (level % 2 == 0)
                _host.Run(1.1);
            else
                _host.Tap(0, 0);
            _host.Run(0.6);
            Assert.False(GameUIController.Instance.IsLoading);
        }
    }

    [Fact]
    public void A_tip_says_how_many_pieces_make_which_power() => Assert.Equal(
        "5 pieces make a rocket, 7 a bomb, 9 a rainbow piece.", Tips.Text("txt_loading_hint4"));

    [Theory]
    [InlineData(540, 960)]
    [InlineData(1280, 720)]
    public void What_is_new_is_told_in_every_language(int width, int height)
    {
        var host = new GameHost(new HostOptions { Device = new() { Width = width, Height = height } });
        GameStart.Prepare(host);
        foreach (var locale in Locale.All)
        {
            LocaleManager.Instance.ChangeLocale(locale);
            foreach (var level in (int[])
                [1, 2, 3, 4, 5, 6, 7, 8, 9, 12, 17, 24, 59, 99, 229, 299, 329, 449, 539, 774, 1104, 1144, 1184])
            {
                UserProfile.CurrentLevel = level;
                GameUIController.Instance.ShowLoading(0.7, withHint: true);
                host.Step();
                Assert.Empty(LayoutCheck.Faults(PictureOf(host)));
                GameUIController.Instance.ShowLoading(0.7);
            }
        }
    }
}
