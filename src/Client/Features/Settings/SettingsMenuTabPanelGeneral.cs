using static Ostrevan.Client.UserPreferences;
using BattleSettings = Ostrevan.Client.UserPreferences.PuzzleGame;

namespace Ostrevan.Client;

/// <summary>Sounds, fights, conversations, and what the player would rather not see. All of it acts at once.</summary>
public sealed class SettingsMenuTabPanelGeneral() : SettingsMenuTabPanel(SettingsMenu.TabType.General)
{
    /// <summary>In the order of the list.</summary>
    static readonly GameplayType[] preferredGameplayTypes = [GameplayType.Timer, GameplayType.ActionPoints];

    SettingsRow? gameplay;
    SettingsToggleEntry? gameplayChoice, spiders;
    Label? autoAdvanceSeconds;

    static GameVariables.ConversationVariables Conversation => GameVariables.Inst.Conversation;

    public override void BeginInit(VyrnMenu parent, VyrnMenu.MenuData? menuData, bool initComplete)
    {
        Rows.Content!.Object.Add(
        [
            Group("[SETTINGS_SOUND]", CreateVolumeRows()),
            Group("[SETTINGS_FIGHTS]", [.. CreateFightRows(parent.NetMember)]),
            Group("[SETTINGS_CONVERSATIONS]", [.. CreateConversationRows()]),
            Group("[SETTINGS_READING]", [.. CreateReadingRows(parent.NetMember)]),
        ]);
        base.BeginInit(parent, menuData, initComplete);
    }

    public override void Activate()
    {
        base.Activate();
        ParentSettingsMenu?.SetFooterButtonCallback(SystemUtility.CanShowQuitButton() ? QuitApplication : null, "[QUIT_HEADER]");
    }

    void QuitApplication()
    {
        SaveChanges();
        SystemUtility.QuitApplicationPrompt();
    }

    internal static SceneObject[] CreateVolumeRows() =>
    [
        Volume("[SETTINGS_SFX]", "SFX", Settings.SFXValue, value => Settings.SFXValue = value),
        Volume("[SETTINGS_MUSIC]", "Music", Settings.MusicValue, value => Settings.MusicValue = value),
    ];

    static SettingsRow Volume(string name, string bus, float value, Action<float> store) =>
        Range(name, "", value, volume => AudioManager.SetVolume(bus, volume), store);

    IEnumerable<SceneObject> CreateFightRows(Member? member)
    {
        if (member != null) yield return gameplay = CreateGameplayRow(member.PreferredGameplayType);
        yield return Switch(
            "[SETTINGS_HINTS]", "[SETTINGS_HINTS_HELP]", Settings.PuzzleHintsEnabled, isOn => Settings.PuzzleHintsEnabled = isOn);
        yield return Switch(
            "[SETTINGS_BOARD_NOTES]", "[SETTINGS_BOARD_NOTES_HELP]", BattleSettings.BattleGameBoardEventNotifications,
            isOn => BattleSettings.BattleGameBoardEventNotifications = isOn);
        yield return Switch(
            "[SETTINGS_STUCK_BOARD]", "[SETTINGS_STUCK_BOARD_HELP]", BattleSettings.AutoResolveBoardWithNoPotentialMatches,
            isOn => BattleSettings.AutoResolveBoardWithNoPotentialMatches = isOn);
        if (member?.IsAccountFlagSet(AccountFlag.AutoPlayUnlocked) != true) yield break;
        yield return Switch(
            "[SETTINGS_AUTO_ALTARS]", "[SETTINGS_AUTO_ALTARS_HELP]", Settings.AutoplayAutoPickAltar,
            BenchmarkUtilities.SetPlayerAIAltarOption);
        yield return Switch(
            "[SETTINGS_AUTO_POTIONS]", "[SETTINGS_AUTO_POTIONS_HELP]", Settings.AutoplayAutoPickPotion,
            BenchmarkUtilities.SetPlayerAIConsumableOption);
    }

    SettingsRow CreateGameplayRow(int type)
    {
        var names = preferredGameplayTypes.Select(choice => $"[GAMEPLAY_TYPE_{choice}]".ToUpperInvariant());
        gameplayChoice = SettingsToggleEntry.Create([.. names]);
        gameplayChoice.SetOnOptionChanged(SetPreferredGameplayType, type);
        return SettingsRow.Create("[SETTINGS_GAMEPLAY]", GetGameplayHelp(type), gameplayChoice);
    }

    void SetPreferredGameplayType(int type)
    {
        if (NetMember?.PreferredGameplayType != type)
            Menu!.AskAndShow((ClientRoom room) => room.Do_SetPreferredGameplayType((GameplayType)type), _ => ShowGameplay(), ShowGameplay);
        gameplay!.Explain(GetGameplayHelp(type));
    }

    void ShowGameplay()
    {
        var type = NetMember!.PreferredGameplayType;
        gameplayChoice!.Show(type);
        gameplay!.Explain(GetGameplayHelp(type));
    }

    /// <summary>A fight goes on as it has begun.</summary>
    static string GetGameplayHelp(int type)
    {
        var help = $"[PREFERRED_GAMEPLAY_HELP_{preferredGameplayTypes.ElementAtOrDefault(type)}]".ToUpperInvariant().Localize();
        var isLater = StructureController.Inst?.NetClient?.PrimaryRoom is ClientRoom_Instance { Gameplay: { } fought }
            && fought != (GameplayType)type;
        return isLater ? $"{help} {"[SETTINGS_NEXT_BATTLE]".Localize()}" : help;
    }

    IEnumerable<SceneObject> CreateConversationRows()
    {
        if (Conversation.ConversationTextAnimationCharactersFadeInAtOnceSpeedMultipliers is { Count: > 0 } speeds)
        {
            float[] multipliers = [.. speeds.Keys];
            var shown = Conversation.GetClosestCharactersFadeInAtOnceMultiplier(Settings.ConversationTextAnimationMultiplier);
            var choice = Kit.Dropdown(
                speeds.Values.Select(speed => speed.Localize()), Array.IndexOf(multipliers, shown),
                index => Settings.ConversationTextAnimationMultiplier = multipliers[index]);
            yield return SettingsRow.Create("[SETTINGS_TEXT_SPEED]", "", choice);
        }
        var wait = Settings.ConversationAutoAdvanceWaitTimePercent;
        var row = Range(
            "[SETTINGS_AUTO_ADVANCE_WAIT]", " ", wait, ShowAutoAdvanceWait, value =>
                Settings.ConversationAutoAdvanceWaitTimePercent = value);
        autoAdvanceSeconds = row.ValueLabel;
        ShowAutoAdvanceWait(wait);
        yield return Switch(
            "[CONV_AUTO]", "[SETTINGS_AUTO_ADVANCE_HELP]", Settings.ConversationAutoAdvanceEnabled,
            isOn => Settings.ConversationAutoAdvanceEnabled = isOn, row);
        yield return row;
    }

    void ShowAutoAdvanceWait(float percent)
    {
        var seconds = LocalizationManager.Localize(Conversation.GetAutoAdvanceWaitTime(percent), '0');
        autoAdvanceSeconds!.SetLocalizedText("[N_SECONDS_ABBREVIATED_HEADER]", seconds);
    }

    IEnumerable<SceneObject> CreateReadingRows(Member? member)
    {
        foreach (var row in LanguageRow.Create()) yield return row;
        // Nobody needs help against what the game does not have.
        if (member != null && DataManager<CharacterData>.Inst?.AllData?.Any(character =>
            character.Phobia == PhobiaType.Arachnophobia) == true)
        {
            spiders = SettingsToggleEntry.CreateSwitch(member.IsPhobiaModeEnabled(PhobiaType.Arachnophobia), SetArachnophobiaModeEnabled);
            var look = Kit.IconButton("SA_MenuIcons[search]", ButtonShowArachnophobiaSettings, 64);
            yield return SettingsRow.Create("[SETTINGS_SPIDERS]", "[SETTINGS_SPIDERS_HELP]", Kit.Row(12, look, spiders));
        }
        if (Settings.MobileDownloadsMode != ContentDownload.NotChosen)
            yield return Switch(
                "[ASSET_DOWNLOADS_HEADER]", "[ASSET_DOWNLOADS_HELP]", Settings.MobileDownloadsMode == ContentDownload.AllAtOnce,
                SetAssetDownloadsEnabled);
    }

    void SetArachnophobiaModeEnabled(bool isOn) =>
        Menu!.AskAndShow((ClientRoom room) => room.Do_Generic_ChangePhobiaSetting(PhobiaType.Arachnophobia, isOn ? 1 : 0),
            _ => ShowSpiders(), ShowSpiders);

    void ShowSpiders() => spiders!.Show(NetMember!.GetPhobiaSettingValue(PhobiaType.Arachnophobia));

    /// <summary>Shows what comes in their place. The player can change the setting there, too.</summary>
    void ButtonShowArachnophobiaSettings()
    {
        VyrnMenu? menu = null;
        MenuSystem.BeginPushChildMenu(
            MenuSystem.LayerType.Popup, AssetAddressConstants.Menu_PhobiaSettings,
            new PhobiaSettingsMenu.InitData(PhobiaType.Arachnophobia), pushMenuDelegate: pushed => menu = pushed);
        MecUtility.DoActionWhenTrue(
            this, () => menu != null && !menu.Exists() && !PhobiaSettingsMenu.IsAnswerDue(Menu!.NetClient), ShowSpiders, mayLast: true);
    }

    /// <summary>Whoever was asked at the start can think again.</summary>
    void SetAssetDownloadsEnabled(bool isOn)
    {
        Settings.MobileDownloadsMode = isOn ? ContentDownload.AllAtOnce : ContentDownload.OnDemand;
        if (isOn)
            MessageDialog.ShowMessage(
                "[ASSET_DOWNLOADS_HEADER]", "[ASSET_DOWNLOADS_RESTART_MESSAGE]", "[LATER_HEADER]", "[RESTART_NOW_HEADER]", answer =>
                {
                    if (answer == MessageDialog.Result.Accept) SystemUtility.LeaveMenus(StructureController.RestartGame);
                });
    }
}
