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
    public void Beginners_always_see_the_same_hint_and_others_any_of_eight()
    {
        Assert.Single(Enumerable.Range(1, 10).Select(Read).Distinct());
        Assert.Equal(8, Enumerable.Repeat(11, 80).Select(Read).Distinct().Count());

        string Read(int level)
        {
            UserProfile.CurrentLevel = level;
            GameUIController.Instance.ShowLoading(0.7, withHint: true);
            _host.Step();
            var text = PictureOf(_host).All<UiText>()[0].Text;
            _host.Run(1);
            Assert.False(GameUIController.Instance.IsLoading);
            return text;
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
                [1, 12, 17, 24, 59, 99, 229, 299, 329, 449, 539, 774, 1104, 1144, 1184])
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
