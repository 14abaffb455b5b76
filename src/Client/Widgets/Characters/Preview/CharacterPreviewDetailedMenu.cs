namespace Ostrevan.Client;

/// <summary>All about one character: who it is, what it can do, and what helps against it.</summary>
public sealed partial class CharacterPreviewDetailedMenu : CharacterPreviewMenu, IListSource
{
    HelpTooltip.InitData[] abilities = [];

    public required Label TitleText { get; init; }
    public required Label DetailedDescriptionText { get; init; }
    public required TWImage TypeImage { get; init; }
    public required Label TypeLabel { get; init; }
    public required TWImage ElementImage { get; init; }
    public required Label ElementLabel { get; init; }
    public required SceneObject PlayerCharacterActiveObject { get; init; }
    public required SceneObject EnemyCharacterActiveObject { get; init; }
    public required DifficultyRating DifficultyRatingDetails { get; init; }
    public required ListView Scroller { get; init; }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData!.As<DetailedInitData>();
        var character = DataManager<CharacterData>.Get(data.CharacterIds[0])!;
        var isHero = CharacterData.IsInPlayerCharacterIdRange(character.Id);
        TitleText.PlainText = "[LV_N_CHARACTER_NAME]".Localize(data.Level.Localize(), LocalizationManager.GetText(data.Name));
        DetailedDescriptionText.SetLocalizedText(
            data.IsEnemy ? character.Description() : $"[PROFESSION_{(int)character.Profession:000}_DETAILS_EXTRA]");
        PlayerCharacterActiveObject.SetActive(!data.IsEnemy);
        EnemyCharacterActiveObject.SetActive(data.IsEnemy);
        // How much there is to learn about a hero matters to those who would play it.
        DifficultyRatingDetails.Object.SetActive(!isHero || !data.IsEnemy);
        DifficultyRatingDetails.SetData(character.Difficulty, isHero ? DifficultyRating.MostForHeroes : DifficultyRating.MostForEnemies);
        ElementImage.SetImageAddress(
            character.ElementAffinity == ElementType.None ? "" : AssetAddressUtility.ElementAffinityInteraction(character.ElementAffinity));
        ElementLabel.Text = character.ElementAffinity == ElementType.None ? "" : character.ElementAffinity.Localize();
        var family = character.GetMonsterTypeTag();
        TypeImage.Image!.Object.SetActive(family != null);
        TypeImage.SetImageAddress(family == null ? "" : AssetAddressUtility.GoalGroupIcon(family));
        TypeLabel.SetLocalizedText(isHero ? character.Name() : family == null ? "" : LocalizationCodesUtility.EnemyTag(family));
        abilities = CharacterAbilities.Describe(character, data);
        Scroller.Source = this;
        base.LoadData(menuData);
    }

    public int GetNumberOfCells(ListView list) => abilities.Length;
    public float GetCellViewSize(ListView list, int dataIndex) => AbilityHeight;

    public ListCell GetCellView(ListView list, int dataIndex, int cellIndex)
    {
        var cell = list.TakeCell(abilityTemplate);
        cell.Tooltip.Init(abilities[dataIndex]);
        return cell;
    }

    sealed class AbilityCell : ListCell
    {
        public required HelpTooltip Tooltip { get; init; }
    }

    /// <summary>A character of some level, or as it stands in a battle right now.</summary>
    public sealed class DetailedInitData : InitData
    {
        public DetailedInitData(int characterId, int level, int skinId = -1, SpellDataProgress[]? overrideSpells = null)
            : base(characterId, skinId)
        {
            Level = level;
            OverrideSpells = overrideSpells;
            Name = LocalizationCodesUtility.GetCharacterName(characterId);
            IsEnemy = !CharacterData.IsInPlayerCharacterIdRange(characterId);
        }

        public DetailedInitData(CharacterDataProgress character)
            : this(character.Id, character.Level, character.SkinId, character.Spells)
        {
            CharacterStats = character.CurrentStats;
            Weapon = character.GetWeapon();
        }

        public DetailedInitData(PuzzleCharacter fighter) : this(fighter.CharacterProgress!)
        {
            Fighter = fighter;
            CharacterStats = fighter.Stats;
            Name = fighter.GetName();
            IsEnemy = !fighter.IsPlayer;
        }

        public int Level { get; }
        public SpellDataProgress[]? OverrideSpells { get; }
        public CharacterStats? CharacterStats { get; }

        /// <summary>Only in a battle.</summary>
        public PuzzleCharacter? Fighter { get; }

        /// <summary>A key, or the name that another player gave to a hero.</summary>
        public string Name { get; }

        /// <summary>Heroes are, too, in a duel.</summary>
        public bool IsEnemy { get; }
    }
}
