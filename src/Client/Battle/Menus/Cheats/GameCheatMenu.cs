namespace Ostrevan.Client;

/// <summary>What helps developers in a running game of gems. Nothing of it is to be seen or does anything unless cheats are allowed,
/// and the server makes no cheat of a player.</summary>
/// <typeparam name="TMode">What a tap on a gem does.</typeparam>
public abstract class GameCheatMenu<TMode> : VyrnBehaviour where TMode : struct, Enum
{
    const string PlayerAI = " Player AI";

    static bool IsAllowed => UserPreferences.Application.AllowGameCheats;

    /// <summary>Opens the panel.</summary>
    public Toggle CheatButton { get; } = Kit.CheckBox("Cheats");
    public ToggleGroup CheatToggleGroup { get; } = new();
    public CanvasGroup CanvasGroup { get; } = new();
    public SceneObject? SpeedToggleGroup { get; init; }
    public Dictionary<TMode, Toggle> CheatButtons { get; } = [];

    public IReadOnlyList<NamedObjectGroup> DisplayModeActiveUIGroups { get; init; } = [];
    public Dropdown UIGroupDropdown { get; } = Kit.Dropdown([]);
    public Toggle UIGroupActiveToggle { get; } = Kit.CheckBox("Shown");
    public int ActiveDisplayGroupOption { get; private set; }

    protected Label AIEnabledButtonText { get; } = Kit.Text("Enable" + PlayerAI);
    protected Label CreateGemButtonText { get; } = Kit.Text("");

    public IReadOnlyList<int> GemTypes { get; init; } = [];
    public int GemTypeIndex { get; private set; }
    public int CurrentGemType => GemTypes.ElementAtOrDefault(GemTypeIndex);
    public bool ForceMultiplier { get; set; }

    /// <summary>Gems are only ever tapped to play them.</summary>
    public TMode Mode => default;

    public SceneObject Build()
    {
        (UIGroupDropdown.ValueChanged, UIGroupActiveToggle.ValueChanged, CheatButton.ValueChanged) = (SetActiveStatusGroup,
            ToggleGroupActive, SetVisible);
        return new SceneObject("Cheats", new RectTransform()) { this, new VerticalGroup { Spacing = 8 }, CheatButton, BuildPanel() };
    }

    SceneObject BuildPanel() => new("Panel", new RectTransform())
    {
        CanvasGroup, CheatToggleGroup, new VerticalGroup { Spacing = 8 }, BuildChoices(), UIGroupDropdown, UIGroupActiveToggle,
        Choice(AIEnabledButtonText, ToggleAIEnabled),
    };

    protected virtual SceneObject[] BuildChoices() => [Choice(CreateGemButtonText, GetNextGemType)];

    protected static SceneObject Choice(Label label, Action onClick) =>
        Kit.Pressable("Choice", new VyrnButton { Clicked = onClick }, "button", Kit.Stretched(label, 12)).Sized(320, 60);

    // What a tap does.

    public void GetCheatMode(ref TMode mode)
    {
        if (!IsAllowed) return;
        foreach (var (wanted, toggle) in CheatButtons)
        {
            if (toggle is not { IsOn: true, IsDestroyed: false }) continue;
            mode = wanted;
            return;
        }
    }

    public void SetCheatMode(TMode mode)
    {
        if (!IsAllowed)
            foreach (var toggle in CheatButtons.Values) toggle.IsOn = false;
        else if (CheatButtons.TryGetValue(mode, out var chosen)) chosen.IsOn = true;
        else Debug.LogWarning($"Button not found for {mode} cheat");
    }

    public void SetVisible(bool visible)
    {
        CheatButton.SetWithoutNotify(visible && IsAllowed);
        CanvasGroup.SetActive(visible && IsAllowed);
    }

    // What is chosen.

    public void GetNextGemType() => GemTypeIndexUpdate(+1);
    public void GetPreviousGemType() => GemTypeIndexUpdate(-1);

    void GemTypeIndexUpdate(int direction)
    {
        GemTypeIndex = Step(GemTypeIndex, direction, GemTypes.Count);
        CreateGemButtonText.Text = "Create " + LocalizationCodesUtility.GetGemName(CurrentGemType).Localize();
    }

    /// <summary>Round and round.</summary>
    protected static int Step(int index, int direction, int count) => count > 0 ? (index + direction + count) % count : index;

    /// <returns>Whether the game plays by itself now.</returns>
    protected abstract bool ToggleAI();

    public void ToggleAIEnabled() => AIEnabledButtonText.Text = (ToggleAI() ? "Disable" : "Enable") + PlayerAI;

    // Parts of the interface that are put away.

    public void SetActiveStatusGroup(int option)
    {
        ActiveDisplayGroupOption = option;
        UIGroupActiveToggle.SetWithoutNotify(
            DisplayModeActiveUIGroups[option].Objects.Any(static part => part.Exists() && part.ActiveSelf));
    }

    public void ToggleGroupActive(bool isOn)
    {
        foreach (var part in DisplayModeActiveUIGroups[ActiveDisplayGroupOption].Objects)
            if (part.Exists()) part.SetActive(isOn);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetVisible(false);
    }

    protected override void OnStarted()
    {
        UIGroupDropdown.SetOptions(DisplayModeActiveUIGroups.Select(static group => group.Name));
        UIGroupActiveToggle.SetWithoutNotify(true);
        Engine.Tasks.Start(CheckIfCheatsAreAllowedAsync(), TaskPhase.Slow, under: Object);
    }

    IEnumerator<Wait> CheckIfCheatsAreAllowedAsync()
    {
        while (true)
        {
            CheatButton.Object.SetActive(IsAllowed);
            if (!CheatButton.IsActiveAndEnabled) CheatButton.IsOn = false;
            SpeedToggleGroup?.SetActive(IsAllowed);
            yield return Wait.NextFrame;
        }
    }
}
