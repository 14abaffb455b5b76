namespace Ostrevan;

public sealed partial class GameVariables
{
    public partial class TutorialVariables
    {
        public Dictionary<Tutorials.Group, Tutorials.Id[]> AdventurersGuideGroupTutorialIds
        {
            get;
            private set;
        } = new()
        {
            [Tutorials.Group.Battles] = [Tutorials.Id.CombinedBattle, Tutorials.Id.ElementalDamage],
            [Tutorials.Group.Hero] =
            [
                Tutorials.Id.Inventory, Tutorials.Id.Gear, Tutorials.Id.BasicSpells, Tutorials.Id.FollowersBasics,
                Tutorials.Id.MerchantVault,
            ],
            [Tutorials.Group.Modes] =
            [
                Tutorials.Id.KingdomDefense, Tutorials.Id.Hunts, Tutorials.Id.Adventure, Tutorials.Id.Seasons,
                Tutorials.Id.VersusQuickBattle,
            ],
            [Tutorials.Group.Rewards] = [Tutorials.Id.QuestPass],
            [Tutorials.Group.Lore] = [],
        };

        /// <summary>The hero levels that make entries available, in ascending order.</summary>
        public Dictionary<int, Tutorials.Id[]> AdventurersGuideUnlockLevels { get; private set; } =
            new() { [1] = [Tutorials.Id.CombinedBattle], [5] = [Tutorials.Id.ElementalDamage] };

        /// <summary>The text keys and the icons of the pages, and the flag that unlocks the feature. An icon in angle
        /// brackets is taken from the season.</summary>
        public Dictionary<Tutorials.Id, (string[] TextKeys, string[] IconAddresses, AccountFlag Flag)>
            TutorialIdToHowToPlayMenuData { get; private set; } = new()
        {
            [Tutorials.Id.KingdomDefense] = (
                ["KINGDOM_DEFENSE_ATTACKED", "KINGDOM_DEFENSE_BAND_TOGETHER", "KINGDOM_DEFENSE_REWARDS"],
                ["SA_KingdomMenu[kingdom_boss]", "SA_MenuIcons[icon_battle2]", "SA_ResourcesLarge[ingot]"],
                AccountFlag.None),
            [Tutorials.Id.Seasons] = (
                ["SEASON_STORY", "SEASON_BATTLE", "SEASON_REWARDS"],
                ["<SEASON_SHIELD>", "SA_MenuIcons[icon_battle2]", "<SEASON_CURRENCY>"],
                AccountFlag.SeasonsUnlocked),
        };
    }
}
