namespace Ostrevan.Client;

/// <summary>One or several characters in full sight, each in a look of its own.</summary>
public partial class CharacterPreviewMenu : VyrnMenu
{
    ItemDataProgress? weapon;

    public required HeroStage Stage { get; init; }
    public Label? CharacterSkinNameLabel { get; init; }
    public Label? CharacterSkinHelpLabel { get; init; }
    /// <summary>None where there is only ever one.</summary>
    public CycleValueInt? HeroPreviewCycle { get; init; }

    public IReadOnlyList<int> CharacterIds { get; private set; } = [];
    public IReadOnlyList<int> SkinIds { get; private set; } = [];

    /// <summary>Shows what heroes look like in the skins that the changes bring, the player's own hero first.</summary>
    public static void OpenSkins(IEnumerable<ResourceChange?> changes, Member? member)
    {
        RewardUtility.GetCharacterIdsFromSkinResourceChanges(changes, out var characters, out var skins);
        var own = characters.IndexOf(member?.GetActiveHero()?.CharacterId ?? 0);
        MenuSystem.BeginOpenMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_CharacterPreview, new InitData(characters, skins, Math.Max(0, own)));
    }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<InitData>();
        (CharacterIds, SkinIds) = (data.CharacterIds, data.SkinIds);
        weapon = data.Weapon;
        if (CharacterIds.Count != SkinIds.Count)
            throw new ArgumentException(
                $"Character id Length ({CharacterIds.Count}) does not match SkinId length ({SkinIds.Count})! They must be the same!");
        if (data.StartIndex < 0 || data.StartIndex >= CharacterIds.Count)
            throw new ArgumentException($"Start index ({data.StartIndex}) is not in range of character ids ({CharacterIds.Count})!");
        HeroPreviewCycle?.Init(data.StartIndex, CharacterIds.Count, 0);
        foreach (var step in new[] { HeroPreviewCycle?.ButtonDecrease, HeroPreviewCycle?.ButtonIncrease })
            step?.Object.SetActive(CharacterIds.Count > 1);
        BeginSetCharacterPreview(data.StartIndex);
        base.LoadData(menuData);
    }

    public void CycleSetHeroPreviewIndex(int index) => BeginSetCharacterPreview(index);

    public void BeginSetCharacterPreview(int index)
    {
        var character = DataManager<CharacterData>.Get(CharacterIds[index])!;
        var skin = SkinIds[index];
        var name = LocalizationCodesUtility.SkinName(character.FileBase!, skin);
        CharacterSkinNameLabel?.SetLocalizedText(IsKnown(name) ? name : LocalizationCodesUtility.GetCharacterName(character.Id));
        var about = LocalizationUtility.GetSkinResourceDescription(ResourceCache.SkinsOwned(character.FileBase!), skin);
        // Its place stays as long as there are others to look at, or their buttons would move under the hand.
        CharacterSkinHelpLabel?.Object.SetActive(IsKnown(about) || CharacterIds.Count > 1);
        CharacterSkinHelpLabel?.SetLocalizedText(IsKnown(about) ? about : "");
        Stage.ShowPlace(character.EnvironmentId);
        Stage.Figure.BeginSetCharacter(character.Id, skin, weapon);
    }

    static bool IsKnown(string text) => LocalizationManager.Inst?.EntryExists(text) == true;

    /// <summary>-1 is the look that everybody has.</summary>
    public class InitData(IReadOnlyList<int> characterIds, IReadOnlyList<int> skinIds, int startIndex = 0) : MenuData
    {
        public InitData(int characterId, int skinId) : this([characterId], [skinId])
        {
        }

        public IReadOnlyList<int> CharacterIds { get; } = characterIds;
        public IReadOnlyList<int> SkinIds { get; } = skinIds;
        public int StartIndex { get; } = startIndex;
        /// <summary>Without one the figures hold what they were made with.</summary>
        public ItemDataProgress? Weapon { get; init; }
    }
}
