namespace Ostrevan.Client;

/// <summary>All about a character at a level: who they are, what they can do, and their numbers.</summary>
public sealed class CharacterPreviewDetailedMenu : VyrnMenu
{
    const float Width = 760, ListHeight = 620;

    Label DetailedDescriptionText { get; } = Kit.Text("", alignment: Anchor.MiddleCenter);
    PuzzleCharacterStatList Abilities { get; } = HeroStatList.Create<PuzzleCharacterStatList>();

    [Template(AssetAddressConstants.Menu_CharacterPreview_Detailed)]
    static SceneObject Build()
    {
        var menu = new CharacterPreviewDetailedMenu();
        return Kit.Popup("", menu, Width, menu.DetailedDescriptionText.Object, menu.Abilities.Object.Sized(height: ListHeight));
    }

    /// <exception cref="InvalidOperationException">There is no such character.</exception>
    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<DetailedInitData>();
        var character = DataManager<CharacterData>.Get(data.CharacterId) ?? throw new InvalidOperationException($"Nobody knows the character {data.CharacterId}");
        var progress = new CharacterDataProgress(character, data.Level, gearScore: 0, ignoreSpells: false);
        progress.CalculateStats(addSpellSetBonuses: false);
        DetailedDescriptionText.SetLocalizedText(character.Description());
        Abilities.UpdateDisplayStats(LocalizationCodesUtility.GetCharacterName(character.Id), progress);
        base.LoadData(menuData);
    }

    public sealed class DetailedInitData(int characterId, int level) : MenuData
    {
        public int CharacterId { get; } = characterId;
        public int Level { get; } = level;
    }
}
