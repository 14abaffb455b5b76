namespace Ostrevan.Client;

/// <summary>One of those whom a tourney offers: how strong they are, and what a victory brings.</summary>
public sealed class TourneyChooseOpponentEntry : VyrnBehaviour
{
    const float Height = 440, PortraitSize = 84;

    readonly Label name = Kit.Heading(""), level = Kit.Text("", alignment: Anchor.MiddleCenter),
        points = Kit.Text("", bold: true, color: Palette.Brass, alignment: Anchor.MiddleCenter),
        trophies = Kit.Note("");
    readonly ConversationCharacterLoader figure = ConversationCharacterLoader.Create();
    readonly Image theme = new() { RaycastTarget = false };
    readonly TWImage portrait = new() { Image = new Image { KeepsAspect = true, RaycastTarget = false } };
    readonly PortraitFrame frame;

    public required CanvasGroupController Group { get; init; }

    TourneyChooseOpponentEntry()
    {
        frame = PortraitFrame.Create(portrait.Image!, PortraitSize);
        frame.Object.Add(portrait);
    }

    public static TourneyChooseOpponentEntry Create(Action onChosen)
    {
        var group = new CanvasGroupController { CanvasGroup = new CanvasGroup() };
        var entry = new TourneyChooseOpponentEntry { Group = group };
        entry.name.Wraps = false;
        entry.name.Shrinks = true;
        entry.trophies.Alignment = Anchor.MiddleCenter;
        var lines = Kit.Column(4, entry.figure.Object.Growing(), entry.name, entry.level, entry.points, entry.trophies);
        ((RectTransform)lines.Transform).Stretch(14, 12, 14, 14);
        var body = Kit.Pressable("Opponent", new VyrnButton { Clicked = onChosen }, "slot",
            Kit.Stretched(entry.theme, 5).Object, lines,
            entry.frame.Object.Placed(System.Numerics.Vector2.UnitY, new(16, -16)), Kit.Stretched(Kit.Ornament("tile_frame")).Object);
        foreach (var part in new Component[] { entry, group, group.CanvasGroup }) body.Add(part);
        body.Sized(1, Height);
        return entry;
    }

    public void SetData(Member netMember, Opponent opponent, PvPTourneyData.TourneyType type)
    {
        var hero = opponent.HeroDataProgress!;
        figure.BeginSetCharacter(hero.Id, hero.SkinId, hero.GetWeapon(), mirror: true);
        portrait.SetImageAddress(AssetAddressUtility.HeroPortrait(DataManager<CharacterData>.Get(hero.Id)?.FileBase, hero.SkinId));
        frame.SetFrame(opponent.PortraitFrameIndex);
        var rarity = GameVariables.GetHeroRarityByLevelIndex(hero.Level);
        theme.Color = ColorPaletteManager.GetColorForShop(((RarityType)rarity).ToColorScheme(), text: false).WithAlpha(0.35f);
        name.PlainText = LocalizationUtility.GetName(opponent, netMember);
        level.SetLocalizedText("[DUEL_STRENGTH]", hero.Name().Localize(), hero.Level, opponent.GearScore.Localize());
        points.SetLocalizedText("[N_PTS]", opponent.GetPointValue(netMember).Localize(true));
        var changes = GameVariables.Inst.PvP.GetTrophyChanges(netMember.GetTourneyTrophies(type), opponent.TrophyCount);
        trophies.SetLocalizedText(
            "[DUEL_TROPHIES_AT_STAKE]", opponent.TrophyCount.Localize(), changes.IfWon.Localize(true), changes.IfLost.Localize(true));
    }
}
