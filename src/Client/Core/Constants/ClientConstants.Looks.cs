using System.Numerics;

namespace Ostrevan.Client;

public static partial class ClientConstants
{
    public static class UI
    {
        public static readonly Color ClearWhite = Color.White.WithAlpha(0);
        public static readonly Color LightBlue = new(130 / 255f, 241 / 255f, 241 / 255f);

        public const string ColorRed = "#FF0000";
        public const string ColorGreen = "#00FF00";
        public const string ColorWhite = "#000000";

        public static readonly Vector2 PivotLowerLeft = new(0, 0);
        public static readonly Vector2 PivotLowerCenter = new(0.5f, 0);
        public static readonly Vector2 PivotLowerRight = new(1, 0);
        public static readonly Vector2 PivotMiddleLeft = new(0, 0.5f);
        public static readonly Vector2 PivotMiddleCenter = new(0.5f, 0.5f);
        public static readonly Vector2 PivotMiddleRight = new(1, 0.5f);
        public static readonly Vector2 PivotUpperLeft = new(0, 1);
        public static readonly Vector2 PivotUpperCenter = new(0.5f, 1);
        public static readonly Vector2 PivotUpperRight = new(1, 1);

        public static Vector2 GetPivotVectorForAnchor(Anchor anchorPoint) => anchorPoint switch
        {
            Anchor.UpperLeft => PivotUpperLeft,
            Anchor.UpperCenter => PivotUpperCenter,
            Anchor.UpperRight => PivotUpperRight,
            Anchor.MiddleLeft => PivotMiddleLeft,
            Anchor.MiddleRight => PivotMiddleRight,
            Anchor.LowerLeft => PivotLowerLeft,
            Anchor.LowerCenter => PivotLowerCenter,
            Anchor.LowerRight => PivotLowerRight,
            _ => PivotMiddleCenter,
        };
    }

    /// <summary>The looks that a control can take on.</summary>
    public static class VisualModes
    {
        public const string Normal = "";
        public const string Focused = "Focused";
        public const string CallToAction = "CallToAction";
        public const string Typical = "Typical";
        public const string Purchase = "Purchase";
        public const string Upgrade = "Upgrade";
        public const string VeryImportantPerson = "VIP";
        public const string Disabled = "Disabled";
        public const string Locked = "Locked";

        public static string Rarity(int rarityIndex) => $"Rarity_{rarityIndex:00}";
    }
}
