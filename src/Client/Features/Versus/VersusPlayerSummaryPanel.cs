namespace Ostrevan.Client;

/// <summary>One side of a duel: the hero, and the minions beside it.</summary>
public sealed class VersusPlayerSummaryPanel : VyrnBehaviour
{
    /// <summary>They look at each other.</summary>
    const float Turn = 36, TrophySize = 36, Spacing = 8, FadeInSeconds = 0.3f;

    /// <summary>How much room the trophies take above the minions.</summary>
    public const float TrophiesHeight = TrophySize + Spacing;

    readonly TWImage trophy = new() { Image = Kit.Icon("SA_PvPMenu[token]", TrophySize) };
    SceneObject trophyRow = null!;
    long heroResourceId;

    public CanvasGroupController Group { get; } = new() { CanvasGroup = new CanvasGroup() };
    public required CharacterSummaryHeader Header { get; init; }
    public required ConversationCharacterLoader HeroDisplay { get; init; }
    public required DuelMinionTile[] MinionTiles { get; init; }
    /// <summary>Shown in tourneys, where trophies are at stake.</summary>
    public Label TrophiesLabel { get; } = Kit.Text("", bold: true);
    /// <summary>Holds the minions, and what stands below them.</summary>
    public SceneObject Minions { get; private set; } = null!;

    /// <param name="onMinionPressed">None for the other side.</param>
    /// <param name="footer">Below the minions.</param>
    public static VersusPlayerSummaryPanel Create(Action<int>? onMinionPressed, params SceneObject[] footer)
    {
        var panel = new VersusPlayerSummaryPanel
        {
            Header = CharacterSummaryHeader.Create(),
            HeroDisplay = ConversationCharacterLoader.Create(rotation: onMinionPressed == null ? Turn : -Turn),
            MinionTiles = [.. Enumerable.Range(0, ResourceCache.MaxEquippedMinions).Select(slot =>
                DuelMinionTile.Create(onMinionPressed == null ? null : () => onMinionPressed(slot)))],
        };
        panel.trophy.Image!.Object.Add(panel.trophy);
        panel.trophyRow = Kit.Row(10, panel.trophy.Image, panel.TrophiesLabel.Object.Growing()).Tall(TrophySize);
        panel.trophyRow.SetActive(false);
        panel.Minions = new SceneObject("Minions", new RectTransform())
        {
            Kit.Ornament("panel"), new VerticalGroup { Padding = new Padding(16, 14), Spacing = Spacing },
            new ContentFitter { Height = FitMode.Preferred }, panel.trophyRow, panel.MinionTiles.Select(tile => tile.Object), footer,
        };
        _ = new SceneObject("Fighter", new RectTransform())
        {
            panel, panel.Group, panel.Group.CanvasGroup!, panel.HeroDisplay, panel.Header, panel.Minions,
        };
        return panel;
    }

    public void Appear()
    {
        Group.Activate();
        Group.BeginFade(0, 1, FadeInSeconds);
    }

    public void ShowTrophies(PvPTourneyData.TourneyType type, int count)
    {
        trophyRow.SetActive(true);
        trophy.SetImageAddress(AssetAddressUtility.PvPTourneyTrophy(type, useLarge: false));
        TrophiesLabel.SetLocalizedText("[DUEL_TROPHIES]", count.Localize());
    }

    /// <param name="forceUpdate">The same hero may wear something else.</param>
    public void SetData(Member member, bool forceUpdate = false)
    {
        var hero = member.GetActiveHero()!;
        if (heroResourceId == hero.ResourceId && !forceUpdate) return;
        heroResourceId = hero.ResourceId;
        Header.SetOwnHero(member);
        var loadout = hero.ActiveLoadout!;
        HeroDisplay.BeginSetCharacter(hero.CharacterId, loadout.GetItems(member)[(int)EquipSlotType.Weapon], hero.SkinId);
        foreach (var (slot, tile) in MinionTiles.Index())
            if (member.GetMinion(loadout.GetEquippedMinionResourceId(slot)) is { } minion) tile.SetData(minion.GetProgress(hero.Level));
            else tile.SetEmpty("[EQUIP_MINION]");
    }

    /// <param name="forceUpdate">The same opponent may be as strong as somebody else now.</param>
    public void SetData(Opponent opponent, Member netMember, bool forceUpdate = false)
    {
        if (heroResourceId == opponent.HeroResourceId && !forceUpdate) return;
        heroResourceId = opponent.HeroResourceId;
        Header.SetData(opponent, netMember);
        var hero = opponent.HeroDataProgress!;
        HeroDisplay.BeginSetCharacter(hero.Id, hero.SkinId, hero.GetWeapon(), mirror: true);
        foreach (var (slot, tile) in MinionTiles.Index())
            if (opponent.Minions.ElementAtOrDefault(slot) is { } minion) tile.SetData(minion);
            else tile.SetEmpty("[NO_MINION]");
    }
}
