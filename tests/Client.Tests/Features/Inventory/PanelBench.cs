using Ostrevan.Client.Tests.Core;
using Ostrevan.Server;
using Ostrevan.Server.Samples;
using Tabletop;

namespace Ostrevan.Client.Tests.Features.Inventory;

/// <summary>Panels of collectables with the game's texts, for a player with a hero of level 18.</summary>
sealed class PanelBench : IDisposable
{
    readonly TextBench texts = new TextBench().Load();
    readonly VyrnMenu menu = new();
    readonly SceneObject root;

    public PanelBench(ServerContent content)
    {
        Screens.Register(texts.Assets.Engine);
        Member = SampleAccounts.CreateMember(content);
        root = new SceneObject("Menu", new RectTransform { SizeDelta = new(900, 1000) }) { menu }.Awaken();
        root.SetActive(true);
    }

    public Member Member { get; }
    public HeroResource Hero => Member.GetActiveHero()!;

    public T Place<T>(T panel) where T : PanelCollectableData
    {
        Place(panel.Object);
        panel.Init(menu, Member);
        return panel;
    }

    public void Place(SceneObject thing)
    {
        thing.Awaken();
        thing.Transform.SetParent(root.Transform, keepWorldPlacement: false);
    }

    public void Speak(LocalizationCodesUtility.LanguageType language) => texts.Load(language);

    public void Frames(int count = 1) => texts.Assets.Frames(count);

    public void Dispose()
    {
        root.Destroy();
        Frames();
        texts.Dispose();
    }
}
