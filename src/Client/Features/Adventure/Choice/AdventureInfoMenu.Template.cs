namespace Ostrevan.Client;

public sealed partial class AdventureInfoMenu
{
    /// <summary>One for each profession.</summary>
    const int MostProfessions = 9;
    const float Width = 1120, ModifierSize = 52, FactsHeight = 210;

    [Template(AssetAddressConstants.Menu_AdventureInfo)]
    static SceneObject Build()
    {
        AdventureInfoMenu menu = null!;
        var modifiers = new StatusEffectList { ModificationParent = new RectTransform() };
        menu = new AdventureInfoMenu
        {
            MenuRoomRequest = (int)RoomType.Adventure, EnergyInfoText = Kit.Text(""),
            ReplayabilityInfoText = Kit.Text(""), DifficultyInfoText = Kit.Text(""),
            CurrentDifficultyText = Kit.Text("", color: Palette.Light), DifficultyLevelsText = Kit.Text("", color: Palette.Light),
            PersistantHealthInfoText = Kit.Text(""), HealingPotionsInfoText = Kit.Text(""), MagicCrystalsInfoText = Kit.Text(""),
            AdventureEndsInInfoText = Kit.Text(""), Modifiers = modifiers,
            ModifiersGroup = Kit.Row(
                16, new SceneObject("Modifiers", modifiers.ModificationParent!)
                {
                    modifiers, new HorizontalGroup { FillsAcross = false, Spacing = 10 },
                }.Sized(height: ModifierSize), Kit.Text("[ADVENTURE_MODIFIERS]").Object.Growing()).Tall(ModifierSize),
            ProfessionXP = [.. Enumerable.Range(0, MostProfessions).Select(_ => AdventureProfessionXPEntry.Create())],
            Difficulties = new AdventureDifficultyChoice(), DifficultyGroup = Kit.Column(14),
            SelectButton = Kit.CallToAction("[ADVENTURE_EASE]", () => menu.ButtonChangeDifficulty()),
        };
        menu.DifficultyGroup.Add([Kit.Divider(), menu.Difficulties.Object, Kit.Row(menu.SelectButton)]);
        return Kit.Popup("[ADVENTURE_RULES]", menu, Width,
            Kit.Row(40, Facts(menu.EnergyInfoText, menu.ReplayabilityInfoText, menu.DifficultyInfoText, menu.CurrentDifficultyText,
                    menu.DifficultyLevelsText),
                Facts(menu.PersistantHealthInfoText, menu.HealingPotionsInfoText, menu.MagicCrystalsInfoText, menu.AdventureEndsInInfoText))
                .Tall(FactsHeight),
            menu.ModifiersGroup, Kit.Row(30, [.. menu.ProfessionXP.Select(entry => entry.Object)]), menu.DifficultyGroup);
    }

    [Sample]
    static MenuData Sample(Member member) => new InitData(DataManager<AdventureEventData>.Inst!.AllData![0]!, member.AdventureEvents[0]);

    static SceneObject Facts(params Label[] lines)
    {
        var column = Kit.Column(8, [.. lines.Select(line => line.Object)]).Growing();
        column.GetComponent<VerticalGroup>()!.ChildAlignment = Anchor.UpperLeft;
        return column;
    }
}
