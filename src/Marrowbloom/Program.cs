using Marrowbloom.Engine.Desktop;
using Marrowbloom.Game.Start;

return DesktopGame.Run(new DesktopOptions { Title = "Marrowbloom", ShowsRefusals = true }, GameStart.Begin);
