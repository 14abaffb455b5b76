using static Ostrevan.Client.BattlesMenu;

namespace Ostrevan.Client;

/// <summary>Leads straight to the kind of battle that the active hero likes best, and tells how far it has come.</summary>
public sealed partial class FavouriteBattleButton : VyrnBehaviour
{
    public required VyrnButton Button { get; init; }
    /// <summary>The kind of battle.</summary>
    public required Label ButtonText { get; init; }
    public required Label TitleText { get; init; }
    public required Label ExtraText { get; init; }
    public required Label FullText { get; init; }
    public required ProgressBar ProgressBar { get; init; }
    public required SceneObject SingleIconContainer { get; init; }
    public required TWImage SingleIcon { get; init; }
    public required SceneObject MultipleIconContainer { get; init; }
    public required TWImage[] MultipleIcons { get; init; }
    public required SceneObject ResourceCountContainer { get; init; }
    public required Label ResourceCountText { get; init; }
    public Color IconColors { get; set; } = new(0.75f, 0.75f, 0.75f);

    public VyrnMenu? ParentMenu { get; private set; }
    public BattleModes FavouriteBattleMode { get; private set; } = BattleModes.Count;

    public void Initialize(VyrnMenu parentMenu) => ParentMenu = parentMenu;

    public void SetData(Member member)
    {
        FavouriteBattleMode = (BattleModes)(member.GetActiveHero()?.FavouriteBattleMode ?? (int)BattleModes.Count);
        ButtonText.SetLocalizedText($"[{FavouriteBattleMode.ToString().ToUpperInvariant()}_HEADER]");
        var offer = Describe(member);
        Button.Interactable = !offer.IsClosed;
        Show(offer);
        if (offer.AdventureToLoad >= 0) LoadAdventure(offer.AdventureToLoad);
    }

    protected override void OnDestroyed()
    {
        LoadingSeasonId = -1;
        base.OnDestroyed();
    }

    void Show(BattleOffer offer)
    {
        TitleText.SetLocalizedText(offer.Title);
        Show(ExtraText, offer.Extra);
        Show(FullText, offer.Full);
        ProgressBar.Object.SetActive(offer is { Value: >= 0, Maximum: >= 0 });
        if (ProgressBar.Object.ActiveSelf)
        {
            ProgressBar.ProgressLocalization = offer.ProgressKey;
            ProgressBar.Initialise(offer.Value, offer.Maximum);
        }
        SingleIconContainer.SetActive(offer.Icon != "");
        if (offer.Icon != "") SingleIcon.SetImageAddress(offer.Icon, IconColors);
        ResourceCountContainer.SetActive(offer.ResourceCount >= 0);
        if (offer.ResourceCount >= 0) ResourceCountText.SetLocalizedText(offer.ResourceCount);
        MultipleIconContainer.SetActive(offer.Icons != null);
        if (offer.Icons == null) return;
        foreach (var (place, icon) in MultipleIcons.Index())
        {
            icon.Object.SetActive(place < offer.Icons.Length);
            icon.SetImageAddress(offer.Icons.ElementAtOrDefault(place), IconColors);
        }
    }

    static void Show(Label label, string text)
    {
        label.Object.SetActive(text != "");
        if (text != "") label.SetLocalizedText(text);
    }
}
