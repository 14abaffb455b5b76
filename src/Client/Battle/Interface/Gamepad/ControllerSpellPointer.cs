using System.Numerics;
using ControllerButton = Ostrevan.Client.ControllerIconMapper.ControllerButton;

namespace Ostrevan.Client;

/// <summary>A bobbing arrow over the spell that a gamepad would cast, with the button that tells about it. It is there while a gamepad
/// is in use.</summary>
public sealed class ControllerSpellPointer : VyrnBehaviour
{
    /// <summary>What it takes above a spell.</summary>
    public const float Height = 48;

    const float BobHeight = 17.5f, SecondsToBob = 0.5f, SecondsToTurn = 0.25f;

    readonly SceneObject holder = new("Holder", new RectTransform { SizeDelta = Vector2.Zero });
    readonly RectTransform arrowHolder = new() { SizeDelta = new Vector2(48, 42), LocalAngles = new Vector3(0, 0, 180) };
    readonly RectTransform helpIconHolder = new() { SizeDelta = new Vector2(40) }, popupSwitch = new() { SizeDelta = new Vector2(26) };
    readonly Image arrow = new() { RaycastTarget = false };
    readonly CanvasGroup group = new() { BlocksRaycasts = false };

    /// <summary>Whether spells are explained as soon as they are selected.</summary>
    public bool ShowHelpPopup { get; private set; }
    public int CurrentIndex { get; private set; }

    static Vector3 HelpIconPosition => new(54, 26, 0);

    /// <summary>Combo spells are wider.</summary>
    static Vector3 HelpIconUltimateSpellPosition => new(84, 26, 0);

    public SceneObject Build()
    {
        var cast = ControllerIcon.Create(ControllerButton.West, 40);
        cast.Object.Placed(new Vector2(0.5f), new Vector2(-54, 26));
        holder.Add(new SceneObject("ArrowHolder", arrowHolder) { arrow });
        holder.Add(cast);
        holder.Add(new SceneObject("Help", helpIconHolder)
        {
            Kit.Stretched(ControllerIcon.Create(ControllerButton.North, 40)),
            new SceneObject("PopupSwitch", popupSwitch) { new Image { Sprite = Kit.Sprite("SA_MenuIcons[down]"), RaycastTarget = false } },
        });
        return new SceneObject("ControllerSpellPointer", new RectTransform().Stretch())
        {
            this, group, new LayoutElement { IgnoresLayout = true }, holder,
        };
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        EnableShowHelpPopup(UserPreferences.PuzzleGame.PuzzleSpellInfoShow);
        if (ControllerManager.Inst is { } manager) manager.OnControlSchemeChangedEvent += OnControlSchemeChanged;
        OnControlSchemeChanged(ControllerManager.GetCurrentInputType());
        popupSwitch.LocalPosition = new Vector3(26, 0, 0);
        Engine.Tweens.Start(arrowHolder, Tweened.LocalPosition, new Vector3(0, 22, 0), new Vector3(0, 22 + BobHeight, 0), SecondsToBob,
            new TweenOptions(Ease.SineInOut, Loop: TweenLoop.PingPong));
    }

    protected override void OnDestroyed()
    {
        if (ControllerManager.Inst is { } manager) manager.OnControlSchemeChangedEvent -= OnControlSchemeChanged;
        base.OnDestroyed();
    }

    void OnControlSchemeChanged(InputType type) => holder.SetActive(type == InputType.Controller);

    /// <summary>Glides to above a spell: below it the window ends.</summary>
    public void AnimateToSpell(int index, RectTransform slot, float duration)
    {
        CurrentIndex = index;
        var above = Transform.ToLocal(new Vector3(slot.GetWorldPositionFromRectTransform(TransformExtensions.RectEdge.TopCenter), 0));
        Engine.Tweens.Start(holder.Transform, Tweened.LocalPosition, above with { Z = 0 }, duration, new TweenOptions(Ease.CircOut));
    }

    /// <summary>Spells that take every colour get any.</summary>
    public void SetColor(ManaSourceType source)
    {
        var isUltimate = source == ManaSourceType.Combo;
        var color = isUltimate ? Random.Shared.Next(5) : Math.Clamp((int)source, 0, 4);
        arrow.Sprite = Kit.Sprite($"SA_PuzzleBattleUI[spell_end_{color:00}a]");
        Engine.Tweens.Start(
            helpIconHolder, Tweened.LocalPosition, isUltimate ? HelpIconUltimateSpellPosition : HelpIconPosition, SecondsToTurn,
            new TweenOptions(Ease.CircOut));
    }

    public void ToggleShowHelpPopup() => EnableShowHelpPopup(!ShowHelpPopup);

    public void EnableShowHelpPopup(bool enable)
    {
        UserPreferences.PuzzleGame.PuzzleSpellInfoShow = ShowHelpPopup = enable;
        Engine.Tweens.Start(
            popupSwitch, Tweened.LocalAngles, new Vector3(0, 0, enable ? 180 : 360), SecondsToTurn, new TweenOptions(Ease.CircOut));
    }

    public void SetAlpha(float alpha, float duration) => Engine.Tweens.Start(group, Tweened.GroupAlpha, alpha, duration);
}
