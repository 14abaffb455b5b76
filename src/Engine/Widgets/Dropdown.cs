using System.Numerics;

namespace Tabletop;

/// <summary>Opens a list of options below itself and shows the chosen one.</summary>
public class Dropdown : Selectable, IPointerClick, ISubmit, ICancel
{
    readonly List<string> options = [];
    SceneObject? list;
    SceneObject? blocker;
    int value;
    (double Time, Vector2 Place) opened = (double.NegativeInfinity, default);

    public Label? Caption { get; set; }

    /// <summary>A row of the open list; a click on it chooses.</summary>
    public Template<Toggle>? OptionTemplate { get; set; }

    /// <summary>The frame of the open list. Rows go into its scroll view's content, or into itself.</summary>
    public Template? ListTemplate { get; set; }

    public Action<int>? ValueChanged { get; set; }
    public Items<string> Options => new(options);
    public bool IsOpen => list.Exists();

    /// <summary>Whoever clicks twice in a row wants the list, not what lies under the pointer since it is open.</summary>
    bool IsSecondClick => Engine.Clock.RealTime - opened.Time < EventSystem.SecondsOfDoubleClick
        && Vector2.Distance(Engine.Events.Mouse.PressPosition, opened.Place) < EventSystem.SlipOfDoubleClick;

    public int Value
    {
        get => value;
        set
        {
            var wanted = Math.Clamp(value, 0, Math.Max(0, options.Count - 1));
            if (wanted == this.value) return;
            SetWithoutNotify(wanted);
            ValueChanged?.Invoke(wanted);
        }
    }

    public void SetWithoutNotify(int newValue)
    {
        value = Math.Clamp(newValue, 0, Math.Max(0, options.Count - 1));
        ShowCaption();
    }

    public void SetOptions(IEnumerable<string> texts)
    {
        Close();
        options.Clear();
        options.AddRange(texts);
        SetWithoutNotify(value);
    }

    public void OnPointerClick(PointerData pointer)
    {
        if (pointer.Button != 0) return;
        OnSubmit();
        opened = (Engine.Clock.RealTime, pointer.PressPosition);
    }

    public void OnSubmit()
    {
        if (IsOpen) Close();
        else if (IsInteractable) Open();
    }

    public bool OnCancel()
    {
        var wasOpen = IsOpen;
        Close();
        return wasOpen;
    }

    public void Open()
    {
        if (IsOpen || options.Count == 0 || ListTemplate == null || OptionTemplate == null) return;
        var canvas = Object.GetComponentInParent<Canvas>()!;
        blocker = CreateBlocker(canvas);
        list = CreateList(canvas);
        list.AddComponent(new CancelledFor(this));
        var rows = list.GetComponentInChildren<ScrollView>(includeInactive: true)?.Content ?? list.Transform;
        for (var i = 0; i < options.Count; i++) AddRow(rows, i);
        KeepOn(canvas.Rectangle!.Rect, (RectTransform)list.Transform);
        GoTo(rows.GetChild(value));
    }

    public void Close()
    {
        if (!IsOpen) return;
        list!.Destroy();
        if (blocker.Exists()) DestroyBlocker(blocker);
        list = null;
        blocker = null;
        if (IsActiveAndEnabled) Select();
    }

    /// <summary>The list lies on the canvas, above everything.</summary>
    protected virtual SceneObject CreateList(Canvas canvas)
    {
        var opened = ListTemplate!.Instantiate(Transform);
        var place = (RectTransform)opened.Transform;
        var width = place.Width;
        place.SetParent(canvas.Transform);
        place.SetSize(0, width);
        opened.Transform.SetAsLast();
        return opened;
    }

    /// <summary>Catches the click beside the list that closes it.</summary>
    protected virtual SceneObject CreateBlocker(Canvas canvas)
    {
        var created = SceneObject.Create("Blocker", canvas.Transform, new RectTransform().Stretch());
        created.AddComponent(new Image { Color = Color.Clear });
        created.AddComponent(new Button { Clicked = CloseByClick, Navigation = NavigationMode.None });
        return created;
    }

    void CloseByClick()
    {
        if (!IsSecondClick) Close();
    }

    protected virtual void DestroyBlocker(SceneObject opened) => opened.Destroy();

    protected internal override void OnCreated() => ShowCaption();

    protected internal override void OnEnabled()
    {
        base.OnEnabled();
        Engine.Screen.Changed += OnScreenChanged;
    }

    protected internal override void OnDisabled()
    {
        base.OnDisabled();
        Engine.Screen.Changed -= OnScreenChanged;
        Close();
    }

    /// <summary>The list would lie where the dropdown was, or outside.</summary>
    void OnScreenChanged(int width, int height) => Close();

    void AddRow(Transform rows, int index)
    {
        var row = OptionTemplate!.Instantiate(rows);
        if (row.Object.GetComponentInChildren<Label>(includeInactive: true) is { } label) label.Text = options[index];
        row.SetWithoutNotify(index == value);
        row.ValueChanged = _ =>
        {
            if (IsSecondClick)
            {
                row.SetWithoutNotify(index == value);
                return;
            }
            Value = index;
            Close();
        };
    }

    /// <summary>A list that would reach below the canvas lies higher, as far as its top stays in sight.</summary>
    static void KeepOn(Rect canvas, RectTransform list)
    {
        var low = list.LocalPosition.Y + list.Rect.Y;
        var high = list.LocalPosition.Y + list.Rect.Top;
        var lift = Math.Min(canvas.Y - low, canvas.Top - high);
        if (lift > 0) list.AnchoredPosition += new Vector2(0, lift);
    }

    /// <summary>The player begins at the chosen row.</summary>
    protected virtual void GoTo(Transform row)
    {
        row.Object.GetComponent<Selectable>()?.Select();
        row.Object.GetComponentInParent<ScrollView>()?.BringIntoView((RectTransform)row);
    }

    void ShowCaption()
    {
        if (Caption != null) Caption.Text = value < options.Count ? options[value] : "";
    }

    /// <summary>The list lies elsewhere in the tree, but the way back from it closes it.</summary>
    sealed class CancelledFor(Dropdown owner) : Component, ICancel
    {
        public bool OnCancel() => owner.OnCancel();
    }
}
