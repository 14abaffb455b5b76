using System.Numerics;
using Ostrevan.Client.Tools;
using Ostrevan.Game.Tests.Util;
using Ostrevan.Server.Samples;
using Tabletop;
using static Ostrevan.AccountUtility;

namespace Ostrevan.Client.Tests.Features.Workshop;

/// <summary>What developers try things out with.</summary>
public sealed class WorkshopTests(ServerContentFixture fixture) : IDisposable
{
    const string Group = "Trial";

    readonly Engine engine = OneGame.Begin();
    CheatsMenu? menu;

    public void Dispose()
    {
        CheatsMenu.RemoveCheatGroup(Group);
        engine.Close();
    }

    T Open<T>(string address) where T : VyrnMenu
    {
        Screens.Register(engine);
        var member = SampleAccounts.CreateMember(fixture.Content);
        engine.Assets.Load<Template>(address, template =>
            ScreenPreview.Open(template!, address, member, SampleAccounts.CreateHub(fixture.Content, member)));
        Frames(60);
        return Assert.IsType<T>(MenuSystem.Get(MenuSystem.LayerType.Primary)?.CurrentMenu);
    }

    void Frames(int count)
    {
        for (var i = 0; i < count; i++) engine.Frame(1 / 30f);
    }

    [Fact]
    public void CheatsStandInTheirGroupsOnce()
    {
        CheatsMenu.AddCheat(Group, new CheatData("First"));
        CheatsMenu.AddCheat(Group, new CheatData(""));
        CheatsMenu.AddCheat(Group, new CheatDataNumber("Second", _ => { }, 5));
        CheatsMenu.AddCheat(Group, new CheatData("First", () => { }));
        CheatsMenu.AddCheat(Group, new CheatData(""));
        Assert.Equal(["First", "", "Second", ""], CheatsMenu.CheatsOf(Group).Select(cheat => cheat.Name));
        Assert.NotNull(CheatsMenu.CheatsOf(Group)[0].CheatFunction);
        foreach (var name in new[] { "First", "", "Second", "" }) CheatsMenu.RemoveCheat(Group, name);
        Assert.DoesNotContain(Group, CheatsMenu.CheatGroupOrder);
    }

    [Fact]
    public void AHeadingHasTheColourOfWhatFollows()
    {
        CheatData heading = new("Heading"), action = new("Action", () => { });
        Assert.Equal([0, 0, 1, 0, 0], CheatsMenu.FindBands([heading, action, action, heading, action]));
        Assert.False(new CheatDataListNumber("List", null, 0, ["a"], 0).IsCheatFunction);
        Assert.False(new CheatDataText("Text", (_, _) => { }, null, "").IsCheatFunction);
    }

    /// <summary>The choice may change what the other rows say.</summary>
    [Fact]
    public void WhoeverHearsOfAChoiceMayShowTheRowsAnew()
    {
        var heard = new List<string>();
        CheatsMenu.AddCheat(Group, new CheatDataList("Nothing to choose", _ => { }, [], 0));
        CheatsMenu.AddCheat(Group, new CheatDataList("Colour", null, ["red", "blue"], -2, (colour, explain) =>
        {
            heard.Add(colour);
            explain($"It is {colour}.");
            menu?.ShowCheatGroup(Group);
        }));
        menu = Open<CheatsMenu>(AssetAddressConstants.Menu_Cheats);
        menu.ShowCheatGroup(Group);
        menu.CheatScrollView.Object.GetComponentInChildren<Dropdown>()!.Value = 1;
        Frames(1);
        Assert.Equal("blue", heard[^1]);
        Assert.Contains("It is blue.", menu.CheatScrollView.Object.GetComponentsInChildren<Label>().Select(label => label.Text));
    }

    [Fact]
    public void WhatHasChangedIsShownWhereTheMenuIsScrolledTo()
    {
        for (var i = 0; i < 30; i++) CheatsMenu.AddCheat(Group, new CheatData($"Row {i}"));
        Open<CheatsMenu>(AssetAddressConstants.Menu_Cheats);
        MenuSystem.BeginPushChildMenu(MenuSystem.LayerType.Overlay, AssetAddressConstants.Menu_Cheats);
        Frames(60);
        var list = Assert.IsType<CheatsMenu>(MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu).CheatScrollView;
        ((CheatsMenu)MenuSystem.Get(MenuSystem.LayerType.Overlay)!.CurrentMenu!).ShowCheatGroup(Group);
        Frames(2);
        list.Offset = new Vector2(0, 300);
        CheatsMenu.AddCheat(Group, new CheatData("Row 30"));
        CheatsMenu.RefreshActiveCheatsTab();
        Frames(10);
        Assert.Equal((31, 300), (list.Content!.ChildCount, (int)MathF.Round(list.Offset.Y)));
        // Whoever has added it may leave first.
        CheatsMenu.RemoveCheatGroup(Group);
        CheatsMenu.RefreshActiveCheatsTab();
        Assert.Equal(31, list.Content.ChildCount);
    }

    /// <summary>One of them may have put the log there, or taken it away, for all.</summary>
    [Fact]
    public void TheSwitchesOfTheLogOnTheScreenShowWhatIsThere()
    {
        var cheats = Open<CheatsMenu>(AssetAddressConstants.Menu_Cheats);
        cheats.ShowCheatGroup("OnScreenLogging");
        Assert.Equal((false, false, false), Switches());
        Press("Misc");
        Assert.Equal((true, true, false), Switches());
        Press("Log on the screen");
        Assert.Equal((false, false, false), Switches());
        Press("Input");
        Assert.Equal((true, true, true), Switches());
        Press("Misc");
        Assert.Equal((true, false, true), Switches());
        Assert.False(OnScreenLogging.GetLogCategoryEnabled(OnScreenLogging.Category.Misc));

        void Press(string name)
        {
            Find(name).IsOn ^= true;
            Frames(2);
        }

        (bool Log, bool Misc, bool Input) Switches() => (Find("Log on the screen").IsOn, Find("Misc").IsOn, Find("Input").IsOn);

        Toggle Find(string name) => cheats.CheatScrollView.Object.GetComponentsInChildren<SettingsRow>()
            .Single(row => row.ItemLabel.Text == name).Object.GetComponentInChildren<Toggle>()!;
    }

    [Theory]
    [InlineData("12a-3", "123", false)]
    [InlineData("0042", "0042", true)]
    [InlineData("", "", false)]
    public void NumbersLoseWhatIsNoDigit(string typed, string kept, bool wasValid)
    {
        var value = new AccountTemplateDynamicObjectString("", "", isNumber: true, typed, (_, _) => { });
        Assert.Equal((wasValid, kept), (value.ValidateCurrent(), value.CurrentString));
    }

    [Fact]
    public void AClearedLevelIsLeftOutOfTheTemplate()
    {
        var values = AccountTemplateValues.Create(
            new AccountChangerUtility { GearLevelRange = (3, 7), VIPLevel = 1 }, GetAccountRangeData(), heroName: null).ToList();
        ((AccountTemplateDynamicObjectString)values.Single(value => value.HeadingText == "Gear Level Min")).CurrentString = "";
        var made = new AccountChangerUtility();
        foreach (var value in values) value.OnApplyChangesCalled(made);
        Assert.Equal((1, 7), made.GearLevelRange);
        Assert.Equal((null, GameVariables.Inst.VIPSpendLevel[1]), (made.VIPLevel, made.BaseResources!.Single(gain =>
            gain.Resource == "VipExperience").Amount));
        Assert.Equal((1, 0, 0), made.QuestProgress);
    }

    [Fact]
    public void EveryCharacterStandsInTheViewerAndMoves()
    {
        using var log = new RecordedLog();
        var viewer = Open<ModelViewerController>("ModelViewer");
        var heroes = CharacterDataManager.GetAllPlayerCharacterData()!.Length;
        for (var character = 0; character < viewer.CharacterSelection.Options.Count; character++)
        {
            viewer.SetToModelIndex(character);
            Wait();
            for (var group = 0; group < viewer.GroupSelection.Options.Count; group++)
            {
                viewer.SetButtonGroupType(group);
                var rows = viewer.PreviewList.Object.GetComponentsInChildren<Button>();
                // What one hero can do, all can.
                foreach (var row in character % heroes == 1 ? rows.ToArray() : [.. rows.Take(2)])
                {
                    if (!row.Exists() || !row.Interactable) continue;
                    row.Click();
                    Wait();
                }
            }
            viewer.SetViewIndex(character % viewer.ViewSelection.Options.Count);
        }
        Assert.Empty(log.Errors);

        void Wait()
        {
            for (var frames = 0; frames == 0 || viewer.IsBusy; frames++)
            {
                Assert.True(frames < 300, $"{viewer.CharacterSelection.Options[viewer.CharacterSelection.Value]} does not come to rest.");
                Frames(1);
            }
        }
    }

    [Fact]
    public void WhatAModelHoldsAndWearsIsAsItWasChosen()
    {
        var viewer = Open<ModelViewerController>("ModelViewer");
        var heroes = CharacterDataManager.GetAllPlayerCharacterData()!;
        var dressed = Array.FindIndex(heroes, static hero => hero.CharacterSkinData is { Length: > 0 });
        Show(dressed);
        Rows<Button>("Weapons").Last().Click();
        Frames(30);
        Assert.NotEmpty(Weapons());
        Rows<Toggle>("Weapon Options").Single().IsOn = false;
        Frames(30);
        Assert.Empty(Weapons());
        Assert.False(Rows<Toggle>("Weapon Options").Single().IsOn);
        Rows<Toggle>("Weapon Options").Single().IsOn = true;
        Assert.NotEmpty(Weapons());

        Rows<Button>("Skin Options").Last().Click();
        Frames(30);
        Show(dressed == 0 ? 1 : 0);
        Show(dressed);
        Assert.Equal([true, false], new[] { Rows<Button>("Skin Options").First(), Rows<Button>("Skin Options").Last() }
            .Select(static row => row.Interactable));

        void Show(int character)
        {
            viewer.SetToModelIndex(character);
            Frames(60);
        }

        IEnumerable<T> Rows<T>(string group) where T : Component
        {
            viewer.SetButtonGroupType(viewer.GroupSelection.Options.ToList().IndexOf(group));
            Frames(1);
            return viewer.PreviewList.Content!.Object.GetComponentsInChildren<T>();
        }

        static IEnumerable<WeaponAnimationData> Weapons() => Finding.FindAll<WeaponAnimationData>();
    }

    [Fact]
    public void WhateverAHeroTakesToThePlaygroundIsExplained()
    {
        var setup = Open<PuzzleGamePlaygroundSetup>(PuzzleGamePlaygroundInitParams.SetupScene);
        var rows = setup.Choices.Object.GetComponentsInChildren<SettingsRow>()
            .Where(row => row.ItemLabel.Text == "Weapon" || row.ItemLabel.Text.StartsWith("Spell", StringComparison.Ordinal)).ToArray();
        Assert.Equal(6, rows.Length);
        foreach (var row in rows)
        {
            var list = row.Object.GetComponentInChildren<Dropdown>()!;
            var texts = new HashSet<string>();
            for (var option = list.Options.Count - 1; option > 0; option--)
            {
                list.Value = option;
                Assert.DoesNotContain("%SPELL", row.ValueLabel.Text, StringComparison.Ordinal);
                texts.Add(row.ValueLabel.Text);
            }
            list.Value = 0;
            Assert.True(texts.Count > 2, row.ItemLabel.Text);
        }
    }

    [Fact]
    public void ThePlaygroundTakesCharactersThatAreToBeTried()
    {
        var playground = PuzzleGamePlaygroundInitParams.Inst;
        var setup = Open<PuzzleGamePlaygroundSetup>(PuzzleGamePlaygroundInitParams.SetupScene);
        Dropdown Find(string name) => setup.Choices.Object.GetComponentsInChildren<SettingsRow>()
            .Single(row => row.ItemLabel.Text == name).Object.GetComponentInChildren<Dropdown>()!;
        Find("Trial character").Value = 1;
        var trial = playground.PlayerTemplate!;
        var player = playground.CreatePlayer();
        Assert.Equal(trial.CharacterData!.CharacterInfo.Id, player.Id);
        Assert.Equal(trial.DefaultSpells!.Select(static spell => spell!.Spell.Id), player.Spells!.Select(static spell => spell.SpellId));
        Assert.True(player.CurrentStats!.Vitality > 0 && player.GetWeapon() != null);
        Find("Hero").Value = 0;
        Assert.Null(playground.PlayerTemplate);
    }

    [Fact]
    public void ASpellThatIsChosenForThePlaygroundTakesThePlaceOfOneOnly()
    {
        var playground = PuzzleGamePlaygroundInitParams.Inst;
        var setup = Open<PuzzleGamePlaygroundSetup>(PuzzleGamePlaygroundInitParams.SetupScene);
        var known = FindSpells();
        var row = setup.Choices.Object.GetComponentsInChildren<SettingsRow>().Single(row => row.ItemLabel.Text == "Spell 2");
        var list = row.Object.GetComponentInChildren<Dropdown>()!;
        list.Value = list.Options.Count - 1;
        var chosen = playground.PlayerSpellIds[1];
        Assert.DoesNotContain(chosen, known);
        Assert.Equal([known[0], chosen, .. known[2..]], FindSpells());
        var hero = playground.CreatePlayer();
        Assert.Equal(LocalizationUtility.SpellDescription(hero.GetSpellById(chosen)!, hero.CurrentStats), row.ValueLabel.Text);
        list.Value = 0;
        Assert.Equal(known, FindSpells());

        int[] FindSpells() => Array.ConvertAll(playground.CreatePlayer().Spells!, static spell => spell.SpellId);
    }

    [Fact]
    public void ScriptsAreLoadedAsOftenAsWanted()
    {
        var playground = Open<LuaPlaygroundController>("Playground_Lua");
        playground.Amount.Slider.Value = 5;
        playground.Repeat.Slider.Value = 3;
        playground.OnAddButtonClicked();
        Frames(60);
        Assert.Equal((15, false), (playground.Count, playground.IsRunning));
        playground.OnSetButtonClicked();
        Frames(60);
        Assert.Equal(5, playground.Count);
        playground.Amount.Slider.Value = 4;
        playground.Repeat.Slider.Value = 1;
        playground.OnRemoveButtonClicked();
        Assert.Equal(1, playground.Count);
    }

    [Fact]
    public void SpellsAreTriedWithScriptsOfTheirOwn()
    {
        var playground = Open<LuaPlaygroundController>("Playground_Lua");
        playground.LuaScriptsData = new() { LuaScripts = [new("Tried.lua", new("return {Value = 7}")), new("Missing.lua", null)] };
        playground.OnAddButtonClicked();
        var machine = new LuaManager().GetMasterVM();
        Assert.Equal(7, machine.Run("return require('Tried.lua').Value", "").ToRoundedInt());
        playground.Object.Destroy();
        Frames(1);
        Assert.ThrowsAny<Exception>(() => new LuaManager().GetMasterVM().Run("return require('Tried.lua')", ""));
    }

    [Fact]
    public void WhatSpellsRequireIsLoadedAnewWithThem()
    {
        var playground = Open<LuaPlaygroundController>("Playground_Lua");
        foreach (var saved in new[] { "First", "Second" })
        {
            var script = $"return {{cast = function() return {{DoDebug = function() error('{saved}') end}} end}}";
            playground.LuaScriptsData = new() { LuaScripts = [new("Shared/Spells.lua", new(script))] };
            playground.OnSetButtonClicked();
            Frames(3);
            Assert.Contains(saved, Assert.ThrowsAny<Exception>(playground.OnDebugButtonClicked).Message, StringComparison.Ordinal);
        }
        playground.LuaScriptsData = null;
        playground.OnSetButtonClicked();
        Frames(3);
        playground.OnDebugButtonClicked();
    }

    /// <summary>Else it would be shown for minutes after it was mended.</summary>
    [Fact]
    public void WhatWasWrongWithAScriptIsForgottenWhenItIsLoadedAnew()
    {
        using var log = new RecordedLog();
        var playground = Open<LuaPlaygroundController>("Playground_Lua");
        for (var copy = 1; copy <= 3; copy++) Debug.LogError($"Oops {copy}");
        Frames(3);
        Assert.Equal(["Error", "Oops 1"], Shown());
        playground.OnSetButtonClicked();
        Frames(3);
        Assert.Empty(Shown());

        static IEnumerable<string> Shown() =>
            ErrorLine.Show().Object.GetComponentsInChildren<Label>().Select(static label => label.Text);
    }

    /// <summary>Alone and in battle each place has its own.</summary>
    [Fact]
    public void AViewOfAPlaceIsKeptWithWhatStandsThere()
    {
        Screens.Register(engine);
        var eye = new VirtualCamera { Enabled = false };
        var alone = new SceneObject("Alone");
        var battle = new SceneObject("Battle");
        var camera = new Camera { FieldOfView = 31 };
        _ = new SceneObject("Camera", new Transform { LocalPosition = new(1, 2, 3), LocalAngles = new(10, 20, 0) }) { camera }.Awaken();
        var tool = new ScenePreviewTool { PreviewCamera = eye, StandardModePlacement = alone, EpicModePlacement = battle };
        tool.StandardCameraSettings.PreviewCameraSettingsValues.Add(new() { Position = new(3, 4, 5) });
        _ = new SceneObject("Tool") { tool, new SceneObject("Eye") { eye }, alone, battle }.Awaken();
        Assert.Equal((new Vector3(3, 4, 5), false, false), (eye.Transform.Position, alone.ActiveSelf, battle.ActiveSelf));
        tool.EpicCameraSettings.PreviewCameraSettingsValues.Add(new("From above", camera));
        tool.SetStandardModeCamera(0);
        tool.SetEpicMode(1);
        Assert.Equal((true, false, true), (alone.ActiveSelf, battle.ActiveSelf, eye.Enabled));
        tool.SetEpicMode(0);
        Assert.Equal((false, true, true), (alone.ActiveSelf, battle.ActiveSelf, eye.Enabled));
        Assert.Equal((camera.Transform.Position, 31f), (eye.Transform.Position, eye.Lens.FieldOfView));
        Assert.Equal(20, eye.Transform.LocalAngles.Y, 0.01f);
    }

    [Fact]
    public void WhatDevelopersLookAtIsNamedAndMeasured()
    {
        var child = new SceneObject("Child");
        _ = new SceneObject("Root") { new SceneObject("Parent") { child } }.Awaken();
        Assert.Equal("Root => Parent => Child", BenchmarkUtilities.GetTransformName(child.Transform));
        Assert.Equal("", BenchmarkUtilities.GetCharacterDetailsFromTransform(child.Transform));
        var triangle = new Mesh("Half a square", [new(default, default, default), new(new(2, 0, 0), default, default),
            new(new(0, 2, 0), default, default)], [0, 1, 2]);
        Assert.Equal((2, 0), (BenchmarkUtilities.CalculateMeshSurfaceArea(triangle), BenchmarkUtilities.CalculateMeshSurfaceArea(null)));
    }

    [Fact]
    public void FaultsOfTheGameAndOfTheEngineAreShown()
    {
        using var log = new RecordedLog();
        var line = ErrorLine.Show();
        Debug.LogError("Oops");
        Log.Error("Something was not taken well", new FormatException("Spells/Oops.lua:2: no"));
        Assert.Equal(2, line.Count);

        // Whoever mends it sees the last one until then, and nothing of it after.
        line.StayUntilCleared();
        Frames(30 * 20);
        Assert.Equal(["Error", "Spells/Oops.lua:2: no"], Shown());
        line.Clear();
        line.ShowError("Something new", LogType.Warning, displayTime: 1);
        line.ShowError("Something old");
        Frames(3);
        Assert.Equal(["Warning", "Something new"], Shown());
        Frames(30);
        Assert.Equal(["Error", "Something old"], Shown());
        Assert.Equal(3, line.Count);

        IEnumerable<string> Shown() => line.Object.GetComponentsInChildren<Label>().Select(label => label.Text);
    }

    [Fact]
    public void AMeasurementIsCutIntoIntervals()
    {
        Open<CheatsMenu>(AssetAddressConstants.Menu_Cheats);
        var test = new BenchmarkVirtualTest();
        BenchmarkManager.GetOrCreateInst().StartBenchmark(
            test, new BenchmarkVirtualTest.InitData { TotalTestTime = 2, TestIntervalTime = 0.5f });
        Frames(10);
        for (var i = 0; i < 3; i++) Debug.LogError("Oops, again");
        Frames(60);
        var report = test.CurrentReport!;
        Assert.Equal((false, true, 4), (test.IsRunning, report.HeaderData!.Succeeded, report.IntervalData.Length));
        Assert.Equal((15, 30), (report.IntervalData[1].Frames, (int)MathF.Round(report.IntervalData[1].MedianFPS)));
        Assert.EndsWith(" - Error: Oops, again - ", Assert.Single(report.IntervalData[0].Errors!), StringComparison.Ordinal);
        var table = report.GenerateReport(BaseBenchmarkReport.OutputFormat.CSV).Split(Environment.NewLine);
        Assert.Equal(
            ["BenchmarkHeaderData", "BenchmarkDeviceInformation", "BenchmarkMemberData", "BenchmarkSettingsInfo", "SettingsChangerUtility",
                "BenchmarkIntervalData"],
            table.Where(line => line != "" && !line.Contains(',', StringComparison.Ordinal)));
        Assert.All(table.SkipWhile(line => line != nameof(BenchmarkIntervalData)).Skip(1).Where(line => line != ""), line =>
            Assert.Equal(15, line.Split(',').Length));
    }

    [Theory]
    [InlineData(BenchmarkManager.BenchmarkResult.Success, true, true)]
    [InlineData(BenchmarkManager.BenchmarkResult.Error, false, true)]
    [InlineData(BenchmarkManager.BenchmarkResult.Error, true, false)]
    public void WhatATestReliesOnMayEndIt(BenchmarkManager.BenchmarkResult result, bool endsOnFail, bool goesOn)
    {
        using var log = new RecordedLog();
        Open<CheatsMenu>(AssetAddressConstants.Menu_Cheats);
        var manager = BenchmarkManager.GetOrCreateInst();
        var test = new BenchmarkVirtualTest();
        manager.StartBenchmark(test, initData: null);
        Frames(10);
        manager.InterceptTest(result, "", endsOnFail);
        Assert.Equal((goesOn, goesOn), (test.IsRunning, test.CurrentReport!.HeaderData!.Succeeded));
        Assert.Equal(
            goesOn ? [] : ["Benchmark 'Ostrevan.Client.BenchmarkVirtualTest' Error: running. Message: N/A"], log.Errors);
        // Without data there is a row for each frame, and one for the end. Whatever goes wrong later is no fault of the test.
        manager.InterceptTest(result, "", endsOnFail);
        Assert.Equal(goesOn ? 0 : 10, test.CurrentReport.IntervalData.Length);
    }
}
