namespace Ostrevan.Client;

/// <summary>One character of a list: who it is, where it waits, and what helps against it. Pressed, it tells everything.</summary>
public sealed partial class CharacterListItem : VyrnScrollListCellView
{
    public required TWImage EnvironmentImage { get; init; }
    public required TWImage CharacterImage { get; init; }
    public required TWImage MasteryImage { get; init; }
    public required Label NameLabel { get; init; }
    public required Label JobTitleLabel { get; init; }
    public required Label LevelLabel { get; init; }
    public required SceneObject EnemyTypeGroup { get; init; }
    public required TWImage EnemyTypeIcon { get; init; }
    public required Label EnemyTypeText { get; init; }

    /// <summary>Who is shown.</summary>
    public Data? Character { get; private set; }

    public void SetData(Data data)
    {
        Character = data;
        EnvironmentImage.SetImageAddress(data.EnvironmentId < 0 ? "" : AssetAddressUtility.EnvironmentPreview(data.EnvironmentId));
        // Not everybody has sat for a portrait yet.
        CharacterImage.SetImageAddress(ClientAssetManager.Inst.DoesAssetExist<Sprite>(data.PortraitAddress) ? data.PortraitAddress : "");
        MasteryImage.SetImageAddress(data.Mastery < 0 ? "" : AssetAddressUtility.MasteryIcon(data.Mastery));
        NameLabel.SetLocalizedText(data.CharacterNameCode);
        JobTitleLabel.SetLocalizedText(data.CharacterJobCode);
        JobTitleLabel.Object.SetActive(data.CharacterJobCode != "");
        LevelLabel.SetLocalizedText("[LV_N]", data.Level);
        EnemyTypeGroup.SetActive(data.CharacterTypeTag != "");
        if (data.CharacterTypeTag == "") return;
        EnemyTypeIcon.SetImageAddress(AssetAddressUtility.GoalGroupIcon(data.CharacterTypeTag));
        EnemyTypeText.SetLocalizedText(LocalizationCodesUtility.EnemyTag(data.CharacterTypeTag));
    }

    public override void RefreshCellView()
    {
        if (Character != null) SetData(Character);
        base.RefreshCellView();
    }

    public void ButtonOnSelected()
    {
        if (Character is { } shown) MenuSystem.BeginOpenMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_CharacterPreview_Detailed, shown.Describe());
    }

    /// <param name="CharacterNameCode">A key, as is the title.</param>
    /// <param name="CharacterJobCode">Empty for ordinary enemies.</param>
    /// <param name="CharacterTypeTag">Empty for those who belong to no family.</param>
    /// <param name="Mastery">The element that it is made of; negative for none.</param>
    /// <param name="EnvironmentId">Negative for nowhere.</param>
    public sealed record Data(
        int Id, string CharacterNameCode, string CharacterJobCode, string CharacterTypeTag, int Level, int Mastery, int EnvironmentId)
    {
        public Data(CharacterDataProgress character, int environmentId) : this(character, character.Level, environmentId) =>
            Fighter = character;

        public Data(CharacterData character, int level, int environmentId) : this(
            character.Id, LocalizationCodesUtility.GetCharacterName(character.Id), LocalizationCodesUtility.GetCharacterJobTitle(character),
            character.GetMonsterTypeTag() ?? "", level, (int)character.ElementAffinity, environmentId)
        {
        }

        /// <summary>As strong as it comes in its battle.</summary>
        public CharacterDataProgress? Fighter { get; }

        public CharacterPreviewDetailedMenu.DetailedInitData Describe() => Fighter is { } fighter ? new(fighter) : new(Id, Level);

        /// <summary>Who is feared may look different the next time.</summary>
        public string PortraitAddress
        {
            get
            {
                var file = DataManager<CharacterData>.Get(Id)?.GetFileBase();
                return CharacterData.IsInEnemyCharacterIdRange(Id)
                    ? AssetAddressUtility.EnemyPortrait(file) : AssetAddressUtility.HeroPortrait(file);
            }
        }
    }
}
