namespace Ostrevan.Client;

/// <summary>One character of a list: portrait, name, title and level.</summary>
public sealed partial class CharacterListItem : VyrnScrollListCellView
{
    public TWImage CharacterImage { get; set; } = null!;
    public Label NameLabel { get; set; } = null!;
    public Label JobTitleLabel { get; set; } = null!;
    public Label LevelLabel { get; set; } = null!;

    public void SetData(Data data)
    {
        // Not everybody has sat for a portrait yet.
        CharacterImage.SetImageAddress(ClientAssetManager.Inst.DoesAssetExist<Sprite>(data.PortraitAddress) ? data.PortraitAddress : "");
        NameLabel.SetLocalizedText(data.CharacterNameCode);
        JobTitleLabel.SetLocalizedText(data.CharacterJobCode);
        JobTitleLabel.Object.SetActive(data.CharacterJobCode != "");
        LevelLabel.SetLocalizedText("[LV_N]", data.Level);
    }

    /// <param name="CharacterNameCode">A key, as is the title.</param>
    /// <param name="CharacterJobCode">Empty for ordinary enemies.</param>
    public sealed record Data(int Id, string PortraitAddress, string CharacterNameCode, string CharacterJobCode, int Level)
    {
        public Data(CharacterDataProgress character) : this(
            character.Id, PortraitOf(character), LocalizationCodesUtility.GetCharacterName(character.Id), TitleOf(character), character.Level)
        {
        }

        static string PortraitOf(CharacterData character) => CharacterData.IsInEnemyCharacterIdRange(character.Id)
            ? AssetAddressUtility.EnemyPortrait(character.FileBase)
            : AssetAddressUtility.HeroPortrait(character.FileBase);

        static string TitleOf(CharacterData character) =>
            character.IsBoss ? "[CHARACTER_BOSS]" : character.IsMiniBoss ? "[CHARACTER_MINIBOSS]" : "";
    }
}
