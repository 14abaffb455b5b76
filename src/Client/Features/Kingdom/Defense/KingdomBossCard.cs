namespace Ostrevan.Client;

/// <summary>Who stands at the wall, and how much is left of them.</summary>
public sealed class KingdomBossCard
{
    const float PortraitSize = 110;

    readonly TWImage portrait;
    readonly Label title = Kit.Text("", color: Palette.Ink, bold: true), about = Kit.Note("", Palette.QuietInk);
    readonly ProgressBar life = ProgressBar.Create("bar_life", isTold: true);

    public KingdomBossCard(Action onPressed)
    {
        var picture = new Image { KeepsAspect = true, RaycastTarget = false };
        portrait = new TWImage { Image = picture };
        var ring = new SceneObject("Portrait", new RectTransform())
        {
            Kit.Ornament("ring_quiet"), portrait, Kit.Stretched(picture, PortraitSize * 0.07f),
        }.Sized(PortraitSize, PortraitSize);
        title.Shrinks = true;
        var lines = Kit.Column(6, title, life.Object, about);
        lines.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.MiddleLeft;
        Button = Kit.CallToAction("[KINGDOM_TO_THE_WALL]", onPressed);
        Object = Kit.Parchment(Kit.Row(18, ring, lines.Growing()).Growing(), Button.Object);
    }

    public SceneObject Object { get; }
    public Button Button { get; }

    public void Show(Kingdom kingdom, Member viewer, long now)
    {
        var defense = kingdom.GetActiveKingdomDefenseProgress();
        var boss = defense == null ? null : DataManager<CharacterData>.Get(defense.BossCharacterId);
        var isHere = boss != null && now >= defense!.StartDate;
        Button.SetCallToAction(isHere && defense!.CountFightsToTake(viewer, now) > 0);
        life.Object.SetActive(isHere);
        portrait.SetImageAddress(boss == null ? "SA_KingdomMenu[kingdom_boss]" : AssetAddressUtility.BossPortrait(boss.FileBase));
        if (defense == null || boss == null)
        {
            title.SetLocalizedText("[NO_KINGDOM_DEFENSE_ACTIVE]");
            about.Text = "";
            return;
        }
        title.SetLocalizedText(isHere ? "[KINGDOM_N_IS_AT_THE_WALL]" : "[KINGDOM_N_COMES]", DescribeName(boss));
        about.SetLocalizedText(isHere ? "[KINGDOM_DAMAGE_STAYS]" : "[KINGDOM_STILL_TIME]");
        ShowLife(life, defense);
    }

    public static string DescribeName(CharacterData boss) => LocalizationCodesUtility.GetCharacterName(boss.Id).Localize();

    /// <summary>What is left of it, or what has been done when everything counts. A full bar of that is no life.</summary>
    internal static void ShowLife(ProgressBar bar, KingdomDefenseProgressResourceKingdom defense)
    {
        bar.ImageProgress!.Sprite = Kit.Sprite($"SA_CommonComponents[{(defense.IsOverkillMode ? "bar_brass" : "bar_life")}]");
        bar.Initialise(GetLife(defense), defense.TargetLife);
    }

    internal static int GetLife(KingdomDefenseProgressResourceKingdom defense) =>
        defense.IsOverkillMode ? defense.GetTotalDamage() : defense.BossRemainingLife;
}
