namespace Ostrevan.Client;

/// <summary>One of the kingdom: the hero, as alive as the machine can bear, and what they have done this week.</summary>
public sealed partial class KingdomRosterEntryCellView : ItemRow<KingdomMemberInfo>
{
    readonly Func<KingdomMenu> getMenu;
    CameraPicture? view;

    ConversationCharacterRenderer? Stage => Item == null ? null : ConversationManager.Inst?.FindMember(Item.MemberId);

    protected override void OnCreated() => QualitySettingsManager.SubscribeToQualitySettingsChanged(OnQualityChanged, triggerAtOnce: false);
    protected override void OnDestroyed() => QualitySettingsManager.UnsubscribeToQualitySettingsChanged(OnQualityChanged);

    protected override void Show(KingdomMemberInfo member)
    {
        // The list may still glide when the player has gone elsewhere.
        if (getMenu() is not { KingdomData: { } kingdom, NetMember: { } viewer }) return;
        var inactive = viewer.GetDate() - member.LastSeenDate;
        name.PlainText = LocalizationUtility.GetName(member, viewer);
        var isOwn = member.MemberId == viewer.MemberId;
        own.SetActive(isOwn);
        name.Color = isOwn ? Palette.Light : Palette.Cream;
        frame.SetFrame(member.PortraitFrameIndex);
        stripe.Color = ColorPaletteManager.GetColorForRarity(GameVariables.GetHeroRarityByLevelIndex(member.HeroLevel));
        badge.SetImageAddress(AssetAddressUtility.KingdomRankBadgeIcon(member.KingdomRank));
        rank.PlainText = kingdom.GetKingdomRankTitle(member.KingdomRank, member.KingdomRankType, viewer).Localize();
        level.Text = LocalizationUtility.GetMemberDisplayLevel(member.HeroLevel, member.CitadelLevel);
        crests.Text = member.CrestsWeekly.Localize();
        crests.Color = ColorPaletteManager.GetColor(member.CrestsWeekly < kingdom.WeeklyCrestRequirement ? "Text_Red" : "Text_Beige");
        ingots.SetLocalizedText("[X_N]", member.IngotsWeekly.Localize());
        ingotGroup.SetActive(member.IngotsWeekly > 0);
        asleep.SetImageAddress(inactive <= GameVariables.Inst.KingdomInactivityTimeSeconds ? "" : AssetAddressUtility.KingdomIcons(
            inactive > GameVariables.Inst.KingdomInactivityLongTimeSeconds ? "icon_member_inactive_long" : "icon_member_inactive"));
        ShowHero(member);
    }

    void ShowHero(KingdomMemberInfo member)
    {
        if (DataManager<CharacterData>.Get(member.HeroCharacterId) is not { } character) return;
        if (ConversationManager.Inst is not { } stages) return;
        stages.LoadCharacter(character.FileBase!, member.HeroSkinId, member.MemberId, stage =>
        {
            // The row may show somebody else by now.
            if (this.Exists() && Item.MemberId == member.MemberId) ShowStage(stage);
        });
        // Whoever has another hero by now is loaded anew.
        SetLoaded(Stage is { FinishedLoading: true });
    }

    void ShowStage(ConversationCharacterRenderer stage)
    {
        if (view == null) hero.Object.AddComponent(view = new CameraPicture { Camera = stage.RenderCamera });
        else view.Camera = stage.RenderCamera;
        stage.UpdateIsStaticForDeviceQuality();
        SetLoaded(stage.FinishedLoading);
    }

    void SetLoaded(bool isLoaded)
    {
        hero.Enabled = isLoaded;
        spinner.SetActive(!isLoaded);
    }

    void OnQualityChanged(float quality) => Stage?.UpdateIsStaticForDeviceQuality();

    protected override void OnUpdate()
    {
        if (!spinner.ActiveSelf) return;
        spinner.Transform.LocalAngles -= new System.Numerics.Vector3(0, 0, 360 * Engine.Clock.Delta);
        // Another row may have asked for the hero.
        if (Stage is { FinishedLoading: true } stage) ShowStage(stage);
    }

    /// <summary>Nobody moves unseen.</summary>
    protected override void OnVisibilityChanged() => Stage?.SetAnimatorEnabled(IsShown);
}
