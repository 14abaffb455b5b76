using Tabletop;

namespace Ostrevan.Client.Tests.Presentation;

public sealed class AudioManagerTests
{
    readonly Engine engine = new();
    readonly SceneObject manager = new("Audio") { new AudioManager() };
    readonly List<string> posted = [];

    public AudioManagerTests()
    {
        manager.Awaken();
        engine.Frame(0.1f);
        engine.Audio.Posted += (name, _) => posted.Add(name);
        AudioManager.isMenuPlaying = AudioManager.isBattlePlaying = false;
        AudioManager.SetRoom(RoomType.Anchor);
    }

    [Theory]
    [InlineData(3, 3, "Intensity_01")]
    [InlineData(3, 2, "Intensity_02")]
    [InlineData(3, 1, "Intensity_03")]
    [InlineData(0, 0, "Intensity_03")]
    public void MusicGrowsWithTheBattle(int enemies, int left, string intensity)
    {
        AudioManager.Battle = new(enemies, left, playerHealth: 1, enemyHealth: 1);
        AudioManager.UpdateBattleProgress();
        Assert.Equal(intensity, engine.Audio.GetState("BattleIntensity"));
    }

    [Fact]
    public void MenuAndBattleMusicBeginOnceEach()
    {
        AudioManager.SetGameState("Menu");
        AudioManager.SetGameState("Menu");
        AudioManager.StartBattle("MUS_Battle_Play");
        AudioManager.StartBattle("MUS_Battle_Play");
        AudioManager.SetGameState("Menu");

        Assert.Equal(["MUS_Menu_Play", "MUS_Battle_Play", "MUS_Menu_Play"], posted);
        Assert.Equal("MainMenu", engine.Audio.GetState("CurrentGameState"));
    }

    /// <summary>With them the music changes.</summary>
    [Theory]
    [InlineData("BattleVictory")]
    [InlineData("BattleDefeat")]
    public void WhoIsElsewhereHearsTheEndOfABattle(string end)
    {
        engine.Devices.Post(new DeviceEvent(DeviceEventKind.FocusLost));
        engine.Frame(0.1f);
        AudioManager.PostEvent("GemSlide");
        AudioManager.PostEvent(end);
        Assert.Equal([end], posted);
    }

    [Fact]
    public void TheCitadelHasMusicOfItsOwn()
    {
        AudioManager.SetGameState("Menu");
        AssertHeard("Hub");
        AudioManager.SetRoom(RoomType.Tavern);
        AssertHeard("Citadel");
        AudioManager.SetGameState("WorldMap");
        AssertHeard("WorldMap");
        AudioManager.SetGameState("MainMenu");
        AudioManager.SetRoom(RoomType.Instance);
        AssertHeard("Citadel");
        AudioManager.SetRoom(RoomType.Anchor);
        AssertHeard("Hub");

        void AssertHeard(string scene) => Assert.Equal(scene, engine.Audio.GetState("MenuScene"));
    }

    [Fact]
    public void LittleLifeIsToldEachTimeItComesToThat()
    {
        foreach (var life in (float[])[1, 0.5f, 0.2f, 0.1f, 0.8f, 0.2f, 0, 1, 0])
            AudioManager.Battle = AudioManager.Battle with { playerHealth = life };
        Assert.Equal(["LowLife", "LowLife"], posted);
    }

    [Fact]
    public void MusicAndAmbienceBeginAnewAfterARestart()
    {
        Play();
        manager.Destroy();
        engine.Frame(0.1f);
        Play();
        Assert.Equal(["MUS_Menu_Play", "ENV_Local_Start", "MUS_Menu_Play", "ENV_Local_Start"], posted);

        static void Play()
        {
            AudioManager.SetGameState("Menu");
            AudioManager.SetAudioEnvironment(7);
        }
    }

    [Fact]
    public void AnEnvironmentIsSetOnce()
    {
        AudioManager.SetAudioEnvironment(7);
        AudioManager.SetAudioEnvironment(7);
        Assert.Equal("ENV_0007", engine.Audio.GetState("Environment"));
        Assert.Equal(["ENV_Local_Start"], posted);
    }

    /// <summary>Several are celebrated one after the other, each by two events.</summary>
    [Fact]
    public void EachNewLevelIsHeardOnce()
    {
        const float secondsOfCelebration = 1.9f;
        var heard = OneGame.Begin();
        for (var level = 0; level < 3; level++)
        {
            uint[] sounds = [heard.Audio.Post("PlayerGainedLevel"), heard.Audio.Post("PlayerGainedLevelEffect")];
            Assert.Single(sounds, sound => sound != 0);
            for (var time = 0f; time < secondsOfCelebration; time += 0.1f) heard.Frame(0.1f);
        }
    }

    [Fact]
    public void EveryPlaceHasAnAirOfItsOwn()
    {
        var air = SoundBook.Read(Content.Find()).Find("ENV_Local_Start")!.Values;
        for (var id = 0; Places.Find(id) != null; id++) Assert.Contains($"ENV_{id:0000}", air.Keys);
    }

    [Fact]
    public void BanksOfTheLastBattleAreKeptWhenTheyServeAgain()
    {
        Load("A", "B");
        List<string> next = ["B", "C", "Boss"];
        engine.Tasks.Start(AudioManager.LoadEnemyBanksByTypeAsync(next, () => { }));
        Assert.Equal(["C"], next);

        void Load(params string[] tags) =>
            engine.Tasks.Start(AudioManager.LoadEnemyBanksByTypeAsync([.. tags], () => { }));
    }
}
