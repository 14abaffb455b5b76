using System.Numerics;

namespace Ostrevan.Client;

public partial class FlashOfferListMenu : VyrnMenu
{
    /// <param name="anchorPosition">The list opens below it.</param>
    /// <param name="offerSeenDate">What has begun since then is new.</param>
    public sealed class InitData(Vector3 anchorPosition, long offerSeenDate) : MenuData
    {
        public Vector3 AnchorPosition { get; } = anchorPosition;
        public long OfferSeenDate { get; } = offerSeenDate;
    }
}
