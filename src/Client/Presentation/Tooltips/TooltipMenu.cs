using System.Numerics;
using static Ostrevan.Client.TransformExtensions;

namespace Ostrevan.Client;

/// <summary>Explains what was pressed, beside it and inside the window. A click anywhere closes it.</summary>
public partial class TooltipMenu : VyrnMenu
{
    const float FadeInTime = 0.1f;

    Vector2 panelPosition, pivotOffset;

    public required HelpTooltip ToolTipPanel { get; init; }
    public required RectTransform ToolTipSafeArea { get; init; }

    public override void LoadData(MenuData? menuData)
    {
        var data = menuData?.As<InitData>() ?? throw new InvalidOperationException("No init data!");
        panelPosition = new Vector2(data.PanelPosition.X, data.PanelPosition.Y);
        pivotOffset = ClientConstants.UI.GetPivotVectorForAnchor(data.AnchorPoint);
        if (data.UserData != null) ToolTipPanel.SetUserData(data.UserData);
        ToolTipPanel.Init(data.Describe(), OnDataLoaded);
        if (data.IconTargetAddress != "") ToolTipPanel.SetTargetIcon(data.IconTargetAddress);
    }

    public override void OnEnter() => Appear(this, ToolTipSafeArea, (RectTransform)ToolTipPanel.Transform, panelPosition, pivotOffset);

    /// <summary>The panel has its size, and so its place, a frame after its texts.</summary>
    internal static void Appear(VyrnMenu menu, RectTransform safeArea, RectTransform panel, Vector2 place, Vector2 pointOfPanel)
    {
        menu.RootCanvasGroup?.SetAlpha(0);
        var entry = menu.HoldEntry();
        MecUtility.DoActionAfterCertainAmountOfFrames(menu, 1, () =>
        {
            using (entry) PlaceInside(safeArea, panel, place, pointOfPanel);
            menu.RootCanvasGroup?.BeginFadeInByRate(FadeInTime);
        });
    }

    public override void CloseMenu()
    {
        if (Owner is { CurrentMenus.Count: <= 1 }) Send(MenuMessages.RefreshStoreLogo, true);
        base.CloseMenu();
    }

    /// <summary>Puts one of nine points of a panel on a place, or as near as the safe area allows. A panel that the edge pushes over the
    /// place lies above it instead, or below.</summary>
    internal static void PlaceInside(RectTransform safeArea, RectTransform panel, Vector2 place, Vector2 pointOfPanel)
    {
        var corner = place - panel.Size * (panel.Pivot + pointOfPanel);
        var lowest = new Vector2(safeArea.LocalPosition.X, safeArea.LocalPosition.Y) + safeArea.Rect.Min;
        var highest = lowest + safeArea.Size - panel.Size;
        var fitted = new Vector2(Fit(corner.X, lowest.X, highest.X), Fit(corner.Y, lowest.Y, highest.Y));
        var area = new Rect(fitted.X, fitted.Y, panel.Width, panel.Height);
        if (fitted != corner && area.Grow(-1).Contains(place))
            fitted.Y = place.Y <= highest.Y ? place.Y : MathF.Max(lowest.Y, place.Y - panel.Height);
        panel.AnchoredPosition = fitted;
    }

    static float Fit(float value, float low, float high) => value < low ? low : MathF.Min(value, high);

    /// <summary>Where something stands, as tooltips want to know it.</summary>
    public static Vector3 PositionOf(Transform thing, MenuSystem system) => system.Transform.ToLocal(thing.Position);

    /// <summary>At the edge of a thing, which so stays in sight.</summary>
    /// <param name="pointOfPanel">What of the tooltip will stand there.</param>
    public static Vector3 PositionBeside(RectTransform thing, MenuSystem system, Anchor pointOfPanel)
    {
        var edge = pointOfPanel switch
        {
            Anchor.UpperLeft or Anchor.UpperCenter or Anchor.UpperRight => RectEdge.BottomCenter,
            Anchor.MiddleLeft => RectEdge.CenterRight,
            Anchor.MiddleRight => RectEdge.CenterLeft,
            _ => RectEdge.TopCenter,
        };
        return system.Transform.ToLocal(new Vector3(thing.GetWorldPositionFromRectTransform(edge), 0));
    }

    /// <summary>What is explained, and where it stands. Texts may be keys.</summary>
    public class InitData(Vector3 position, string iconAddress = "", Anchor anchorPoint = Anchor.LowerLeft) : MenuData
    {
        public string HeaderTextId { get; set; } = "";
        public string DescriptionTextId { get; set; } = "";
        public string SubDescriptionTextId { get; set; } = "";
        public string IconAddress { get; set; } = iconAddress;
        public string SubIconAddress { get; set; } = "";
        public Color? SubIconColor { get; set; }
        public string IconBackgroundAddress { get; set; } = "";
        public string IconFrameAddress { get; set; } = "";
        public string IconMaskAddress { get; set; } = "";
        public string IconMaskFrameAddress { get; set; } = "";
        /// <summary>Who an effect is for.</summary>
        public string IconTargetAddress { get; set; } = "";
        public int TipRarityIndex { get; set; }
        /// <inheritdoc cref="HelpTooltip.InitData.IsOnlyColored"/>
        public bool IsOnlyColored { get; set; }
        /// <summary>In the space of the menu system that shows the tooltip.</summary>
        public Vector3 PanelPosition { get; set; } = position;
        /// <summary>The point of the panel that stands there.</summary>
        public Anchor AnchorPoint { get; set; } = anchorPoint;
        public bool SetTextPosition { get; set; } = true;
        public object? UserData { get; set; }

        /// <summary>A resource, in its own words unless others are given.</summary>
        public InitData(Vector3 position, int resourceHash, int data = -1, Anchor anchorPoint = Anchor.LowerLeft,
            string? overrideHeader = null, string? overrideDescription = null, string? overrideIconAddress = null)
            : this(position, overrideIconAddress ?? "", anchorPoint)
        {
            HeaderTextId = overrideHeader ?? LocalizationCodesUtility.GetResourceName(resourceHash, data);
            DescriptionTextId = overrideDescription ?? LocalizationCodesUtility.GetResourceDescription(resourceHash, data);
            if (IconAddress == "") IconAddress = RewardUtility.GetResourceIconAddress(resourceHash, data, useLargeIcon: true);
            SetRarity(RewardUtility.GetResourceRarityColorIndex(resourceHash, data));
        }

        /// <inheritdoc cref="LocalizationUtility.SpellDescription(SpellDataProgress, CharacterStats, bool)"/>
        public InitData(Vector3 position, SpellDataProgress spell, CharacterStats? ownerStats, Anchor anchorPoint = Anchor.LowerLeft,
            bool isOfEnemy = false)
            : this(position, spell.SpellData!.IconAddress(), anchorPoint)
        {
            HeaderTextId = LocalizationCodesUtility.SpellName(spell.SpellId);
            DescriptionTextId = LocalizationUtility.SpellDescription(spell, ownerStats, isOfEnemy);
            SetRarity(spell.CurrentRarity, TextUtility.GetColouredRarityName(spell.CurrentRarity));
            IconBackgroundAddress = AssetAddressUtility.ResourceElementBackground(
                spell.SpellData!.ManaSource == ManaSourceType.Combo ? -1 : (int)spell.SpellData.ManaSource);
            (IconMaskAddress, IconMaskFrameAddress) = (AssetAddressUtility.SpellFrameMask(), AssetAddressUtility.SpellFrameIcon());
        }

        public InitData(Vector3 position, ItemData item, int rarityIndex, int elementIndex, Anchor anchorPoint = Anchor.LowerLeft)
            : this(position, AssetAddressUtility.ItemIcon(item.FileBase, item.Type, (RarityType)rarityIndex, out var subIcon), anchorPoint)
        {
            (HeaderTextId, DescriptionTextId) = (item.Name(), item.Description());
            (SubIconAddress, SubIconColor) = (subIcon, ColorPaletteManager.GetColorForElement(elementIndex));
            SetRarity(rarityIndex, TextUtility.GetColouredRarityName(rarityIndex));
        }

        public InitData(Vector3 position, MinionData minion, int rarityIndex, Anchor anchorPoint = Anchor.LowerLeft)
            : this(position, minion.IconAddress(), anchorPoint)
        {
            HeaderTextId = minion.Name;
            DescriptionTextId = "[MINION_DESC]";
            SetRarity(rarityIndex, TextUtility.GetColouredRarityName(rarityIndex));
        }

        public InitData(Vector3 position, string headerTextId, string descriptionTextId, string iconAddress, string iconBackgroundAddress,
            int rarityIndex, Anchor anchorPoint = Anchor.LowerLeft, bool showFrame = false)
            : this(position, headerTextId, descriptionTextId, iconAddress, iconBackgroundAddress,
                showFrame ? AssetAddressUtility.ResourceRarityFrame(rarityIndex) : "", rarityIndex, anchorPoint)
        {
        }

        public InitData(Vector3 position, string headerTextId, string descriptionTextId, string iconAddress, string iconBackgroundAddress,
            string frameIconAddress, int rarityIndex, Anchor anchorPoint = Anchor.LowerLeft)
            : this(position, iconAddress, anchorPoint)
        {
            HeaderTextId = headerTextId;
            DescriptionTextId = descriptionTextId;
            TipRarityIndex = rarityIndex;
            IconBackgroundAddress = iconBackgroundAddress;
            IconFrameAddress = frameIconAddress;
        }

        /// <summary>A resource that is known by the name of its files only: energy, and the currency of a season.</summary>
        public InitData(Vector3 position, string resourceHelpFileBase, int helpRarityIndex, Anchor anchorPoint)
            : this(position, AssetAddressUtility.ResourceIcon(resourceHelpFileBase), anchorPoint)
        {
            HeaderTextId = LocalizationCodesUtility.GetResourceName(resourceHelpFileBase);
            DescriptionTextId = LocalizationCodesUtility.GetResourceDescription(resourceHelpFileBase);
            SetRarity(helpRarityIndex);
        }

        /// <summary>What a live event pays out.</summary>
        public InitData(Vector3 position, string lootHelpFileBase, string iconAddress, int helpRarityIndex,
            int elementIndex, Anchor anchorPoint)
            : this(position, iconAddress, anchorPoint)
        {
            HeaderTextId = LocalizationCodesUtility.LiveEventLootReward(lootHelpFileBase);
            DescriptionTextId = LocalizationCodesUtility.LiveEventLootRewardDescription(lootHelpFileBase);
            SetRarity(helpRarityIndex);
            IconBackgroundAddress = AssetAddressUtility.ResourceElementBackground(elementIndex);
        }

        public InitData(Vector3 position, BattleStatusEffect statusEffect, int elementIndex,
            BattleData.BattleMod.TargetType target = BattleData.BattleMod.TargetType.None, int stackCount = 1, bool canCleanse = true,
            Anchor anchorPoint = Anchor.LowerLeft)
            : this(position, statusEffect.IconAddress(elementIndex), anchorPoint)
        {
            var isDebuff = statusEffect.InvokeIsDebuff();
            HeaderTextId = statusEffect.TellName(stackCount, elementIndex, target);
            if (target != BattleData.BattleMod.TargetType.None) IconTargetAddress = AssetAddressUtility.EffectTargetIcon(target);
            DescriptionTextId = LocalizationUtility.GetStatusEffectDescription(statusEffect.Id, elementIndex)
                .Localize([.. statusEffect.InvokeGetDisplayValueForStatusEffectStacks(stackCount)]);
            if (!canCleanse) SubDescriptionTextId = isDebuff ? "[STATUS_CANNOT_BE_CLEANSED]" : "[STATUS_CANNOT_BE_DISPELLED]";
            (IconBackgroundAddress, IconMaskAddress) = (AssetAddressUtility.StatusEffectIconFrame(isDebuff),
                AssetAddressUtility.StatusEffectIconFrameMask(isDebuff));
            TipRarityIndex = isDebuff ? (int)RarityType.Mythic : (int)RarityType.Uncommon;
            IsOnlyColored = true;
            SetTextPosition = false;
        }

        public InitData(Vector3 position, EmojiPackData emojiPack, Anchor anchorPoint = Anchor.LowerLeft)
            : this(position, AssetAddressUtility.EmojiPackIcon(emojiPack), anchorPoint)
        {
            HeaderTextId = "[N_EMOJIPACK]".Localize(LocalizationCodesUtility.GetEmojiPackName(emojiPack.Id).Localize());
            DescriptionTextId = LocalizationCodesUtility.GetEmojiPackDescription(emojiPack.Id);
            SetRarity((int)RarityType.Uncommon);
            UserData = emojiPack;
        }

        internal HelpTooltip.InitData Describe() => new(HeaderTextId, DescriptionTextId, IconAddress)
        {
            RarityIndex = TipRarityIndex, IsOnlyColored = IsOnlyColored,
            BackgroundAddress = IconBackgroundAddress, IconFrameAddress = IconFrameAddress,
            IconMaskAddress = IconMaskAddress, IconMaskFrameAddress = IconMaskFrameAddress, SetTextPosition = SetTextPosition,
            MessageSubText = SubDescriptionTextId, SubIconAddress = SubIconAddress, SubIconColor = SubIconColor,
        };

        void SetRarity(int rarityIndex, string subDescription = "")
        {
            TipRarityIndex = rarityIndex;
            SubDescriptionTextId = subDescription;
            IconBackgroundAddress = AssetAddressUtility.ResourceElementBackground(
                RewardUtility.GetRarityColorIndexToElementColorIndex(rarityIndex));
            IconFrameAddress = AssetAddressUtility.ResourceRarityFrame(rarityIndex);
        }
    }
}
