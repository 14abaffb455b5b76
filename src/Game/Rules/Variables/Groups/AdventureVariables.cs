/*
 * Tunes adventures: what the merchant stops selling, what a revive costs in gems and whether
 * unlimited energy outlasts a progress reset.
 */
using Newtonsoft.Json;

namespace Ostrevan;

public sealed partial class GameVariables
{
    public class AdventureVariables
    {
        /// <summary>What the merchant no longer sells once the adventure is completed.</summary>
        public List<string> CompletedShopRecipeExclusions { get; private set; } =
        [
            "adventure_shop_energy", "adventure_shop_booster_gongssong", "adventure_shop_booster_evelinesspell",
            "adventure_shop_booster_toragonsbarrier", "adventure_shop_booster_golden", "adventure_shop_booster_generic",
        ];

        /// <summary>
        /// Negative because it goes unchanged into ChangeIntRemove, which is given negative
        /// amounts.
        /// </summary>
        public int GemReviveCost { get; private set; } = -100;

        ChangeIntRemove? _GemReviveCostResourceChange;

        /// <summary>
        /// Built from GemReviveCost on the first read and then kept, so a cost set after that read
        /// has no effect on it.
        /// </summary>
        [JsonIgnore]
        public ChangeIntRemove GemReviveCostResourceChange =>
            _GemReviveCostResourceChange ??= new("Gem", GemReviveCost);

        public bool KeepUnlimitedEnergyWhenResettingAdventureProgress { get; private set; }
    }
}
