namespace Ostrevan.Client;

public partial class SalvageMenu
{
    /// <summary>Made by one of its builders: for one collectable, for a chest, or for as many as the player will choose.</summary>
    public sealed class InitData : MenuData
    {
        InitData()
        {
        }

        public string? SubHeaderText { get; init; }
        public string? HelpText { get; init; }

        /// <summary>Colours the header where no single collectable does.</summary>
        public int RarityIndex { get; init; }

        /// <summary>The picture of the header where no single collectable gives it; 0 for that of many.</summary>
        public int ResourceHash { get; init; }
        public int ResourceData { get; init; }
        public List<ResourceChange>? Rewards { get; init; }
        public List<(ResourceChange Change, float Chance)>? SubRewards { get; init; }

        /// <summary>Told once, when the menu closes, whether the player has confirmed.</summary>
        public Action<bool>? OnCloseCallback { get; init; }
        public ICollectable? SalvagingCollectable { get; init; }
        public CollectablesEquippedData? EquippedCollectablesData { get; init; }

        /// <summary>Chosen among many when the menu opens.</summary>
        public int CollectableCount { get; init; }

        /// <summary>By resource id.</summary>
        public IReadOnlyCollection<long> Leaving { get; init; } = [];

        /// <summary>Whoever has opened the menu decides which ones are chosen.</summary>
        public Action<int>? OnRequestSelectAllAtRarity { get; init; }
        public Action? OnRequestClearSelected { get; init; }
        public Func<int, bool>? OnRequestHasCollectablesAtRarity { get; init; }
        public string CollectableTypeBase { get; init; } = "ITEM";
        public InventoryCollectableList? InventoryList { get; init; }
        public bool SalvagingLimitedAvailability { get; init; }

        public static InitData BuildSalvageMenuData(ICollectable collectableProgress, Action<bool>? onCloseCallback)
        {
            var (type, isKnown) = collectableProgress.CollectableId switch
            {
                >= SpellData.BASE_SPELL_ID and <= SpellData.MAX_BASE_SPELL_ID => ("Spell", true),
                >= ItemData.BASE_ITEM_ID and <= ItemData.MAX_BASE_ITEM_ID => ("Item", true),
                >= MinionData.BASE_MINION_ID and <= MinionData.MAX_BASE_MINION_ID => ("Minion", true),
                _ => ("Item", false),
            };
            var suffix = isKnown ? $"_{type.ToUpperInvariant()}" : "";
            return new InitData
            {
                CollectableTypeBase = type, SubHeaderText = $"[SALVAGE_SUBHEADER{suffix}]",
                HelpText = collectableProgress.IsAsBrought() ? "[SALVAGE_HELP_BROUGHT]"
                    : isKnown ? $"[SALVAGE_HELP{suffix}]" : "[SALVAGE_SUBHEADER]",
                Rewards = [.. GameVariables.Inst.GetSalvageGuaranteedRewards(collectableProgress)],
                SubRewards = [.. GameVariables.Inst.GetSalvagePossibleRewards(collectableProgress)],
                SalvagingCollectable = collectableProgress, Leaving = [collectableProgress.ResourceId],
                SalvagingLimitedAvailability = collectableProgress.HasLimitedAvailability(), OnCloseCallback = onCloseCallback,
            };
        }

        public static InitData BuildChestSalvageMenuData(ChestResource chestResource, Member member, Action<bool>? onCloseCallback) => new()
        {
            SubHeaderText = "[SALVAGE_SUBHEADER_CHEST]",
            HelpText = member.TryGetChestMission(chestResource.ResourceId, out _)
                ? "[SALVAGE_HELP_CHEST_MISSION]" : "[SALVAGE_HELP_CHEST]",
            Rewards = [GameVariables.Inst.GetChestSalvageReward(chestResource.Tier)],
            RarityIndex = chestResource.Tier + 1, ResourceHash = chestResource.Hash, ResourceData = chestResource.Tier,
            OnCloseCallback = onCloseCallback,
        };

        /// <summary>For a selection that exists already.</summary>
        public static InitData BuildSalvageMenuData(
            IReadOnlyCollection<long>? salvagingCollectableResourceIds, Member member, Action<bool>? onCloseCallback,
            Action<int>? onRequestSelectAllAtRarity,
            Action? onRequestClearSelected, Func<int, bool>? onRequestHasCollectablesAtRarity, string collectableTypeBase, string helpText,
            InventoryCollectableList? inventoryList)
        {
            if (salvagingCollectableResourceIds == null)
                throw new NullReferenceException("Passed in null array of collectables to salvage");
            var count = salvagingCollectableResourceIds.Count;
            var totals = new SalvageTotals(member).Choose(salvagingCollectableResourceIds);
            return new InitData
            {
                SubHeaderText = CountKey(collectableTypeBase, count).Localize(count.Localize()),
                HelpText = count == 0 ? helpText : HelpKey(count, totals).Localize(count.Localize()),
                Rewards = totals.Rewards, SubRewards = totals.SubRewards, EquippedCollectablesData = totals.CountEquipped(),
                CollectableCount = count, Leaving = salvagingCollectableResourceIds,
                SalvagingLimitedAvailability = totals.HasLimitedAvailability,
                OnCloseCallback = onCloseCallback, OnRequestSelectAllAtRarity = onRequestSelectAllAtRarity,
                OnRequestClearSelected = onRequestClearSelected, OnRequestHasCollectablesAtRarity = onRequestHasCollectablesAtRarity,
                CollectableTypeBase = collectableTypeBase, InventoryList = inventoryList,
            };
        }

        /// <summary>With nothing chosen yet.</summary>
        public static InitData BuildMassSalvageMenuData(
            Action<bool>? onCloseCallback, Action<int>? onRequestSelectAllAtRarity, Action? onRequestClearSelected,
            Func<int, bool>? onRequestHasCollectablesAtRarity, string collectableTypeBase, InventoryCollectableList? inventoryList) => new()
        {
            SubHeaderText = CountKey(collectableTypeBase, 0), HelpText = NothingChosen,
            OnCloseCallback = onCloseCallback, OnRequestSelectAllAtRarity = onRequestSelectAllAtRarity,
            OnRequestClearSelected = onRequestClearSelected, OnRequestHasCollectablesAtRarity = onRequestHasCollectablesAtRarity,
            CollectableTypeBase = collectableTypeBase, InventoryList = inventoryList,
        };

        /// <summary>Who wears what is about to be taken apart.</summary>
        public sealed class CollectablesEquippedData
        {
            public int EquippedCollectablesCount { get; set; }
            public List<long> HeroesWithCollectablesEquipped { get; } = [];
            public List<long> LoadoutsWithCollectables { get; } = [];
        }
    }
}
