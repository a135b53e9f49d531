namespace Marrowbloom.Game.App.Windows;

/// <summary>The window that <see cref="StackManager.ShowMessage"/> opens.</summary>
public interface IMessageWindow
{
    void SetTexts(string titleId, string messageId);
}
