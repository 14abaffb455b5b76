namespace Ostrevan.Client.Tests.Core;

/// <summary>Stands in for the fonts of this machine until it is disposed.</summary>
sealed class FontsOfTheSystem : IDisposable
{
    readonly Func<string, bool> before = LocalizationManager.CanShow;

    public FontsOfTheSystem(Func<string, bool> canShow) => LocalizationManager.CanShow = canShow;

    public void Dispose() => LocalizationManager.CanShow = before;
}
