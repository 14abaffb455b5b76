using Ostrevan.Client.Tests.Assets;
using Tabletop;

namespace Ostrevan.Client.Tests.Core;

/// <summary>A localisation manager on the game's own content and a gamepad that can be used.</summary>
public sealed class TextBench : IDisposable
{
    readonly Action<LocalizationCodesUtility.LanguageType> storeBefore = LocalizationManager.StoreLanguage;

    public TextBench()
    {
        LocalizationManager.StoreLanguage = Stored.Add;
        Texts = SceneObject.Create("Texts").AddComponent<LocalizationManager>();
    }

    public AssetBench Assets { get; } = new();
    public LocalizationManager Texts { get; }
    public List<LocalizationCodesUtility.LanguageType> Stored { get; } = [];

    public TextBench Load(LocalizationCodesUtility.LanguageType language = LocalizationCodesUtility.LanguageType.English)
    {
        Texts.BeginSetLanguage(language);
        Assets.Frames(5);
        Assert.True(Texts.LocalizationLoaded);
        return this;
    }

    public void PressPadButton(string padName, string? model = null)
    {
        Assets.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadConnected, 0, Name: padName, Model: model));
        Assets.Engine.Devices.Post(new DeviceEvent(DeviceEventKind.GamepadButtonDown, 0));
        Assets.Frames();
    }

    public void Dispose()
    {
        Texts.Object.Destroy();
        Assets.Frames();
        LocalizationManager.StoreLanguage = storeBefore;
        Assets.Dispose();
    }
}
