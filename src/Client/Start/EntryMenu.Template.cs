using static Ostrevan.Client.UserPreferences;

namespace Ostrevan.Client;

// The developers' screen. It is built when it is wanted.
public sealed partial class EntryMenu
{
    const int SmallestCounter = 8, LargestCounter = 64, SmallestScale = 10;

    public SceneObject? MainMenuCanvas { get; private set; }
    public SceneObject? SettingsMenuCanvas { get; private set; }
    public Button PlayGameButton { get; private set; } = null!;
    public Label PlayGameButtonText { get; private set; } = null!;
    public Dropdown CurrentEnvironmentText { get; private set; } = null!;
    public Label CurrentFramerateText { get; private set; } = null!;
    public Label FPSCounterSizeText { get; private set; } = null!;
    public Label ResolutionScaleText { get; private set; } = null!;

    public void ShowDeveloperScreen()
    {
        PlayGameButton = Kit.CallToAction("", LoadNextScene);
        PlayGameButtonText = PlayGameButton.Object.GetComponentInChildren<Label>(includeInactive: true)!;
        CurrentEnvironmentText = Kit.Dropdown([], onChange: SetEnvironment);
        MainMenuCanvas = Page(
            Kit.Heading("Ostrevan").Object, Kit.Note(DeviceReport.Version).Object, CurrentEnvironmentText.Object, PlayGameButton.Object,
            Kit.Button("Settings", () => SwapMenuCanvas(toMainMenu: false)).Object);

        CurrentFramerateText = Kit.Text("");
        FPSCounterSizeText = Kit.Text($"{FpsCounter.Size}");
        ResolutionScaleText = Kit.Text($"{ProfilingTools.ResolutionScale}%");
        SettingsMenuCanvas = Page(
            Kit.Row(20, Kit.Button("Frame rate", ToggleCurrentFramerate).Object, CurrentFramerateText.Object),
            Kit.Row(20, Choice("Count frames", FpsCounter.Show, ProfilingTools.SetFPSCounterActive).Sized(width: 320),
                Number(SmallestCounter, LargestCounter, FpsCounter.Size, SetFPSCounterSize), FPSCounterSizeText.Object),
            Kit.Dropdown(Enumerable.Range(0, 5).Select(level => $"Quality {level}"), Settings.GraphicsQualityIndex, level =>
                Settings.GraphicsQualityIndex = level).Object,
            Kit.Row(20, Kit.Text("Render scale").Object.Sized(width: 320),
                Number(SmallestScale, 100, ProfilingTools.ResolutionScale, SetResolutionScaler), ResolutionScaleText.Object),
            Choice("Color grading", Settings.EnablePostProcessColorGrading, isOn => Settings.EnablePostProcessColorGrading = isOn),
            Choice("Bloom", Settings.EnablePostProcessBloom, isOn => Settings.EnablePostProcessBloom = isOn),
            Choice("Vignette", Settings.EnablePostProcessVignette, isOn => Settings.EnablePostProcessVignette = isOn),
            Kit.Button("Back", () => SwapMenuCanvas(toMainMenu: true)).Object);
        SetCurrentFramerate(SystemUtility.GetCurrentFrameRate());
        UpdatePlayButtonState();
        SwapMenuCanvas(toMainMenu: true);
    }

    public void SwapMenuCanvas(bool toMainMenu)
    {
        MainMenuCanvas?.SetActive(toMainMenu);
        SettingsMenuCanvas?.SetActive(!toMainMenu);
    }

    static SceneObject Number(int least, int most, int value, Action<int> onChange)
    {
        var slider = Kit.Slider(0);
        slider.WholeSteps = true;
        slider.Maximum = most;
        slider.Minimum = least;
        slider.SetWithoutNotify(value);
        slider.ValueChanged = number => onChange((int)number);
        return slider.Object;
    }

    static SceneObject Choice(string name, bool isOn, Action<bool> onChange)
    {
        var box = Kit.CheckBox(name, onChange);
        box.SetWithoutNotify(isOn);
        return box.Object;
    }

    SceneObject Page(params SceneObject[] rows)
    {
        var panel = Kit.Panel(rows).Sized(width: 900);
        panel.Add(new ContentFitter { Height = FitMode.Preferred });
        var page = new SceneObject("Page", new RectTransform().Stretch()) { panel.Placed(new System.Numerics.Vector2(0.5f)) };
        page.Transform.SetParent(Transform, keepWorldPlacement: false);
        return page;
    }
}
