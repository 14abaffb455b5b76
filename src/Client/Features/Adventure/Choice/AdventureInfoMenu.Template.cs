namespace Ostrevan.Client;

public sealed partial class AdventureInfoMenu
{
    /// <summary>One for each profession.</summary>
    const int MostProfessions = 9;
    const float ModifierSize = 52, RibbonRise = 16;

    readonly TWImage place = new(), host = new();

    [Template(AssetAddressConstants.Menu_AdventureInfo)]
    static SceneObject Build()
    {
        AdventureInfoMenu menu = null!;
        var modifiers = new StatusEffectList { ModificationParent = new RectTransform() };
        var time = Kit.Text("", color: Palette.Ink);
        menu = new AdventureInfoMenu
        {
            MenuRoomRequest = (int)RoomType.Adventure, MenuReplaceType = ReplaceType.PopOver, SystemBarMode = SystemBarModeType.None,
            EnergyInfoText = new("SA_Resources[adventuretoken]", "ENERGY"),
            ReplayabilityInfoText = new("SA_MenuIcons[undo]", "REPEATABLE"),
            PersistantHealthInfoText = new("SA_Resources[remaininglife]", "WOUNDS"),
            HealingPotionsInfoText = new("SA_Resources[potionhealth]", "POTIONS"),
            MagicCrystalsInfoText = new("SA_Resources[essencefire]", "CRYSTALS"),
            DifficultyInfoText = new("SA_Difficulty[icon_difficulty_adventure_01]"),
            CurrentDifficultyText = Kit.Text("", color: Palette.Ink, bold: true), DifficultyLevelsText = Kit.Text("", color: Palette.Ink),
            AdventureEndsInInfoText = time, Modifiers = modifiers,
            ModifiersGroup = Kit.Row(
                16, new SceneObject("Modifiers", modifiers.ModificationParent!)
                {
                    modifiers, new HorizontalGroup { FillsAcross = false, Spacing = 10 },
                }.Sized(height: ModifierSize), Kit.Text("[ADVENTURE_MODIFIERS]").Object.Growing()).Tall(ModifierSize),
            ProfessionXP = [.. Enumerable.Range(0, MostProfessions).Select(_ => AdventureProfessionXPEntry.Create())],
            Difficulties = new AdventureDifficultyChoice(), DifficultyGroup = Kit.Column(14),
            SelectButton = Kit.CallToAction("[ADVENTURE_EASE]", () => menu.ButtonChangeDifficulty()),
        };
        menu.DifficultyGroup.Add(menu.Difficulties.Object);
        menu.DifficultyGroup.GetComponent<VerticalGroup>()!.Padding = new Padding(0, 0, RibbonRise, 0);
        return SpeakerPanel.Build(menu, menu.place, menu.host,
            [Kit.Text("[ADVENTURE_RULES]", FontSizes.Heading, Palette.Ink, bold: true), menu.CurrentDifficultyText,
                menu.DifficultyLevelsText, Kit.Row(0, Kit.Hourglass(time, onParchment: true), Kit.Spacer()).Tall(32)],
            Kit.Column(
                12, Rules(menu.EnergyInfoText, menu.HealingPotionsInfoText), Rules(menu.ReplayabilityInfoText, menu.MagicCrystalsInfoText),
                Rules(menu.PersistantHealthInfoText, menu.DifficultyInfoText)).Growing(),
            menu.ModifiersGroup, Kit.Row(30, [.. menu.ProfessionXP.Select(entry => entry.Object)]), menu.DifficultyGroup,
            Kit.Row(Kit.Button("[HOW_TO_HEADER]", menu.ButtonShowHelp).Object, menu.SelectButton.Object));
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(DataManager<AdventureEventData>.Inst!.AllData![0]!, member.AdventureEvents[0]);

    /// <summary>Side by side, so that the longer of the two texts makes both as tall.</summary>
    static SceneObject Rules(AdventureRuleRow left, AdventureRuleRow right) => Kit.EvenRow(left.Object, right.Object).Growing();
}
