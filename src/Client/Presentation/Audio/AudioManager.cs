namespace Ostrevan.Client;

/// <summary>All sounds, by name. While the game has no focus only music, ambience and idle sounds begin, and what changes the music or
/// tells how a figure sounds.</summary>
public sealed class AudioManager : VyrnBehaviour
{
    static readonly string[] audibleUnfocused = ["MUS_", "ENV_", "_Idle", "BattleVictory", "BattleDefeat", "_Switch_"];
    const float LittleLife = 0.3f;
    /// <summary>In decibels: the tune can be followed while somebody else moves gems.</summary>
    const float EnemysGemsSofter = 4;

    static AudioManager? instance;
    /// <summary>What is heard where no map lies over the room.</summary>
    static string home = "Hub";

    /// <summary>The last one, once it is over.</summary>
    public static BattleStanding Battle
    {
        get;
        set
        {
            if (value.playerHealth is > 0 and < LittleLife && field.playerHealth >= LittleLife) PostEvent("LowLife");
            field = value;
            if (value is { enemyHealth: > 0, enemyCount: > 0 })
                Heat((value.enemyCount - value.enemyRemain + 1 - value.enemyHealth) / value.enemyCount);
        }
    }

    public static bool isMenuPlaying { get; set; }
    public static bool isBattlePlaying { get; set; }

    static AudioSystem Audio => Engine.Current.Audio;

    /// <param name="emitter">None for the manager itself.</param>
    /// <returns>The playing id; 0 when nothing was posted.</returns>
    public static uint PostEvent(string eventName, SceneObject? emitter = null, bool forceOneInstance = false)
    {
        emitter ??= instance?.Object;
        if (forceOneInstance && IsPlaying(eventName, emitter)) return 0;
        var isHeard = Engine.Current.Application.HasFocus
            || Array.Exists(audibleUnfocused, part => eventName.Contains(part, StringComparison.Ordinal));
        return isHeard ? Audio.Post(eventName, emitter) : 0;
    }

    public static bool IsPlaying(string eventName, SceneObject? emitter = null)
    {
        if (emitter == null)
        {
            emitter = instance?.Object;
            Debug.Log("AudioManager.IsPlaying was asked about its own object; the answer may not be accurate.");
        }
        return Audio.IsPlaying(eventName, emitter);
    }

    public static void StopPlayingID(uint playingId) => Audio.Stop(playingId);
    public static void SetVolume(string audioBus, float volume) => Audio.SetParameter("Volume_" + audioBus, volume);
    public static void SetState(string group, string value) => Audio.SetState(group, value);

    /// <summary>The citadel and the season have music of their own, the other rooms share that of the hub.</summary>
    public static void SetRoom(RoomType room)
    {
        if (room is RoomType.Instance or RoomType.MinigameInstance) return;
        var before = home;
        home = room switch { RoomType.Tavern => "Citadel", RoomType.Season => "Season", _ => "Hub" };
        if (Audio.GetState("MenuScene") == before) SetState("MenuScene", home);
    }

    /// <summary>Makes the music of a battle while that is still loading.</summary>
    public static void PrepareBattle(string battleType) => Audio.Prepare(battleType);

    public static void SetGameState(string newGameState)
    {
        SetState("MenuScene", newGameState is "Title" or "WorldMap" ? newGameState : home);
        // All others load their place.
        if (newGameState == "Title") SetState("Environment", newGameState);
        switch (newGameState)
        {
            case "WorldMap": PostEvent("ENV_Map_Start"); break;
            case "MainMenu": PostEvent("ENV_Map_Stop"); break;
            case "Menu" or "Title":
                if (!isMenuPlaying) StartMenuMusic();
                newGameState = "MainMenu";
                break;
        }
        SetState("CurrentGameState", newGameState);
    }

    public static void SetTurn(bool isPlayers) => Audio.SetParameter("EnemysTurn", isPlayers ? 0 : EnemysGemsSofter);

    static float heat;

    /// <summary>The music grows with the life that the enemies have lost, and stays as strong when one of them heals.</summary>
    static void Heat(float progress)
    {
        heat = Math.Max(heat, progress);
        SetState("BattleHeat", heat < 0.3f ? "Heat_01" : heat < 0.6f ? "Heat_02" : "Heat_03");
    }

    /// <summary>The music grows with the share of enemies that are dead.</summary>
    public static void UpdateBattleProgress()
    {
        // Without enemies this is no number, and the last value holds.
        var progress = 1 - (float)Battle.enemyRemain / Battle.enemyCount;
        SetState("BattleIntensity", progress < 0.3f ? "Intensity_01" : progress < 0.6f ? "Intensity_02" : "Intensity_03");
    }

    public static void SetAudioEnvironment(int environmentId)
    {
        var name = FormattableString.Invariant($"ENV_{environmentId:0000}");
        if (Audio.GetStateId("Environment") == AudioSystem.Hash(name)) return;
        SetState("Environment", name);
        if (IsPlaying("ENV_Local_Start")) return;
        PostEvent("ENV_Local_Start");
        Debug.Log("Environment audio started");
    }

    /// <param name="battleType">The music event.</param>
    public static void StartBattle(string battleType)
    {
        if (isBattlePlaying) return;
        UpdateBattleProgress();
        heat = 0;
        Heat(0);
        PostEvent(battleType);
        isMenuPlaying = false;
        isBattlePlaying = true;
    }

    protected override void OnStarted()
    {
        instance = this;
        ClientRoom.OnSyncInfoDone += OnSyncInfoDone;
        LoadBank("Core");
    }

    static readonly Request[] purchases =
    [
        Requests.BuyProduct, Requests.BuyOffer, Requests.BuyMerchantVault, Requests.BuySeasonAccess, Requests.BuyFromMerchant,
            Requests.BuyFromAdventureShop, Requests.BuyDailyDeal, Requests.BuyBazaarDeal, Requests.BuyLiveEventProduct,
            Requests.BuyFromFollower, Requests.BuySpiritShield, Requests.BuyKingdomGift, Requests.BuyBazaarRestock, Requests.BuyHeroSlot,
            Requests.RedrawDailyDeals, Requests.UnlockPassLevel, Requests.UpgradePass, Requests.UpgradeSeasonPass,
    ];

    /// <summary>Some answers only tell why nothing was sold.</summary>
    static void OnSyncInfoDone(EditableSyncInfo request)
    {
        if (request.Is(purchases) && request.result is not PurchaseResult { ErrorMesssage.Length: > 0 }) PostEvent("Purchase");
    }

    protected override void OnDestroyed()
    {
        if (instance == this) instance = null;
        ClientRoom.OnSyncInfoDone -= OnSyncInfoDone;
        // Its sounds end with it, and the next one begins anew.
        isMenuPlaying = false;
        isBattlePlaying = false;
        SetState("Environment", "None");
        base.OnDestroyed();
    }

    /// <summary>After a tune that has taken the place of the menus' music without a game.</summary>
    public static void ResumeMenuMusic()
    {
        if (!isMenuPlaying || Audio.IsPlaying("MUS_Menu_Play", instance?.Object)) return;
        PostEvent("MUS_Menu_Play");
        // With the music comes the air of the place below the map.
        if (Audio.GetState("MenuScene") == "WorldMap") PostEvent("ENV_Map_Start");
    }

    static void StartMenuMusic()
    {
        SetTurn(isPlayers: true);
        PostEvent("MUS_Menu_Play");
        UpdateBattleProgress();
        isMenuPlaying = true;
        isBattlePlaying = false;
    }

    // Sound banks: one for each hero and each family of enemies, loaded for the battle that needs them.

    const float BankTimeOut = 10;
    const string Loaded = "Loaded";

    static readonly string[] tagsWithNoSoundBank = ["Boss", "MiniBoss", "Epic"];

    static List<string> enemySoundBankNames = [];
    static string? heroSoundBankName;

    /// <param name="onCompleted">Gets "Loaded", or what went wrong.</param>
    public static void LoadBank(string bankName, Action<string>? onCompleted = null) => Audio.LoadBank(bankName, onCompleted);

    /// <summary>Sounds are made when they are needed, so a bank leaves nothing behind.</summary>
    public static void UnloadBank(string bankName) => Debug.Log($"Sound bank {bankName} is no longer needed.");

    public static IEnumerator<Wait> LoadHeroSoundBankAsync(string heroFileBase, Action onCompleted)
    {
        if (heroSoundBankName != heroFileBase)
        {
            if (heroSoundBankName != null) UnloadBank(heroSoundBankName);
            heroSoundBankName = null;
            yield return Wait.For(LoadAsync(heroFileBase, () => heroSoundBankName = heroFileBase));
        }
        onCompleted();
    }

    /// <param name="typeTags">Loses the tags that need no loading.</param>
    public static IEnumerator<Wait> LoadEnemyBanksByTypeAsync(List<string> typeTags, Action onCompleted)
    {
        KeepNeededBanks(typeTags);
        typeTags.RemoveAll(tag => tag == heroSoundBankName);
        foreach (var tag in tagsWithNoSoundBank)
            if (typeTags.Remove(tag)) Debug.Log($"Removing tag with no associated SoundBank: <color=orange>{tag}</color>");
        foreach (var tag in typeTags)
            yield return Wait.For(LoadAsync(tag, () =>
            {
                if (!enemySoundBankNames.Contains(tag)) enemySoundBankNames.Add(tag);
            }));
        onCompleted();
    }

    static void KeepNeededBanks(List<string> typeTags)
    {
        var kept = enemySoundBankNames.FindAll(typeTags.Contains);
        foreach (var bank in enemySoundBankNames)
            if (!kept.Contains(bank)) UnloadBank(bank);
        typeTags.RemoveAll(kept.Contains);
        enemySoundBankNames = kept;
    }

    /// <summary>Goes on without a bank that does not come in time.</summary>
    static IEnumerator<Wait> LoadAsync(string bankName, Action onLoaded)
    {
        var hasReported = false;
        LoadBank(bankName, state =>
        {
            if (state == Loaded) onLoaded();
            else Debug.LogWarning($"LoadBank {bankName} failed with loadState: {state}");
            hasReported = true;
        });
        for (var left = BankTimeOut; !hasReported && left > 0; left -= Engine.Current.Clock.Delta) yield return Wait.NextFrame;
    }
}
