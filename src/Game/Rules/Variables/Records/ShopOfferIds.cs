/*
 * Gives the ids of shop offers as constants.
 */
namespace Ostrevan;

public sealed partial class GameVariables
{
    public static class ShopOfferIds
    {
        public const string VIP = "VIP";
        /// <summary>
        /// The value has an "s" after "Crown" that the constant's name lacks.
        /// </summary>
        public const string CrownSubscription = "CrownsSubscription";

        /// <summary>Two packs of the week.</summary>
        public const string Provisions = "Provisions";
    }
}
