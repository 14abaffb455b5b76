namespace Ostrevan.Client;

/// <summary>One side of a duel: the hero, and the minions beside it.</summary>
public sealed class VersusPlayerSummaryPanel : VyrnBehaviour
{
    const float FigureWidth = 290;

    long heroResourceId;

    public required CharacterSummaryHeader Header { get; init; }
    public required ConversationCharacterLoader HeroDisplay { get; init; }
    public required DuelMinionTile[] MinionTiles { get; init; }

    /// <param name="onMinionPressed">None for the other side.</param>
    /// <param name="footer">Below the minions.</param>
    public static VersusPlayerSummaryPanel Create(Action<int>? onMinionPressed, params SceneObject[] footer)
    {
        var panel = new VersusPlayerSummaryPanel
        {
            Header = CharacterSummaryHeader.Create(), HeroDisplay = ConversationCharacterLoader.Create(),
            MinionTiles = [.. Enumerable.Range(0, ResourceCache.MaxEquippedMinions).Select(slot =>
                DuelMinionTile.Create(onMinionPressed == null ? null : () => onMinionPressed(slot)))],
        };
        SceneObject figure = panel.HeroDisplay.Object.Sized(FigureWidth, flexible: 0),
            minions = Kit.Column(8, [.. panel.MinionTiles.Select(tile => tile.Object), .. footer]).Growing();
        // They look at each other.
        var line = onMinionPressed == null ? Kit.Row(12, minions, figure) : Kit.Row(12, figure, minions);
        line.GetComponent<HorizontalGroup>()!.FillsAcross = true;
        Kit.Column(8, panel.Header, line.Growing()).Add(panel);
        return panel;
    }

    /// <param name="forceUpdate">The same hero may wear something else.</param>
    public void SetData(Member member, bool forceUpdate = false)
    {
        var hero = member.GetActiveHero()!;
        if (heroResourceId == hero.ResourceId && !forceUpdate) return;
        heroResourceId = hero.ResourceId;
        Header.SetData(member, member);
        var loadout = hero.ActiveLoadout!;
        HeroDisplay.BeginSetCharacter(hero.CharacterId, loadout.GetItems(member)[(int)EquipSlotType.Weapon], hero.SkinId);
        foreach (var (slot, tile) in MinionTiles.Index())
            if (member.GetMinion(loadout.GetEquippedMinionResourceId(slot)) is { } minion) tile.SetData(minion.GetProgress(hero.Level));
            else tile.SetEmpty("[EQUIP_MINION]");
    }

    public void SetData(Opponent opponent, Member netMember)
    {
        if (heroResourceId == opponent.HeroResourceId) return;
        heroResourceId = opponent.HeroResourceId;
        Header.SetData(opponent, netMember);
        var hero = opponent.HeroDataProgress!;
        var weapon = hero.Items?.ElementAtOrDefault((int)EquipSlotType.Weapon);
        HeroDisplay.BeginSetCharacter(
            hero.Id, hero.SkinId, weapon?.ItemId ?? -1, weapon?.CurrentRarity ?? -1, weapon?.ItemElement ?? -1, mirror: true);
        foreach (var (slot, tile) in MinionTiles.Index())
            if (opponent.Minions.ElementAtOrDefault(slot) is { } minion) tile.SetData(minion);
            else tile.SetEmpty("[NO_MINION]");
    }
}
