using System.Numerics;

namespace Ostrevan.Client;

// Words and numbers that rise over the game. Places are those of the floating-text area.
public abstract partial class PuzzleGameUI
{
    /// <summary>The last text of each owner that is still to be seen, by the owner's id.</summary>
    public Dictionary<int, FloatingText> LastActiveTextEffects { get; } = [];

    public FloatingText PlayFloatingTextEffect(
        Template textPrefab, int amount, bool hasBonus, Vector3 effectLocation, float directionalStrength = 0,
        string overrideColor = "", string iconAddress = "", int instanceIdReference = 0, bool canAppendToLast = false,
        string fontMaterialAddress = "") =>
        PlayFloatingTextEffect(
            textPrefab, amount.Localize(), hasBonus, effectLocation, directionalStrength, overrideColor, iconAddress, instanceIdReference,
            canAppendToLast, fontMaterialAddress);

    /// <param name="instanceIdReference">Texts of the same owner stack up; 0 for none, and below 0 for numbers.</param>
    /// <param name="canAppendToLast">The same text again counts up the one that is still there.</param>
    public FloatingText PlayFloatingTextEffect(
        Template textPrefab, string text, bool hasBonus, Vector3 effectLocation, float directionalStrength = 0,
        string overrideColor = "", string iconAddress = "", int instanceIdReference = 0, bool canAppendToLast = false,
        string fontMaterialAddress = "")
    {
        if (LastActiveTextEffects.TryGetValue(instanceIdReference, out var last))
        {
            if (canAppendToLast && last.BaseText == text.Localize())
            {
                last.Increment();
                return last;
            }
            // Words always go below each other: above, they would begin where the last one and numbers rise to.
            var isBelow = effectLocation.Y > 0 || instanceIdReference > 0;
            effectLocation.Y = last.StartPosition.Y + (isBelow ? -last.Rectangle!.Height : last.Rectangle!.Height);
        }
        var shown = InstantiatePooledChild<FloatingText>(textPrefab, FloatingTextEffectsArea);
        if (instanceIdReference != 0)
        {
            LastActiveTextEffects[instanceIdReference] = shown;
            shown.SetOnDestroyCallback(gone =>
            {
                if (LastActiveTextEffects.GetValueOrDefault(instanceIdReference) == gone) LastActiveTextEffects.Remove(instanceIdReference);
            });
        }
        shown.Transform.LocalPosition = effectLocation;
        if (!hasBonus) shown.Transform.SetAsFirst();
        shown.SetData(text, hasBonus, directionalStrength, iconImageAddress: iconAddress, fontMaterialAddress: fontMaterialAddress);
        if (overrideColor != "") shown.SetColor(ColorPaletteManager.GetColor(overrideColor));
        return shown;
    }

    /// <param name="effectPosition">None for the middle of the board, where such words stack up.</param>
    public void PlayBoardChangeEffect(string text, int gemType, Vector3? effectPosition)
    {
        if (!UserPreferences.PuzzleGame.BattleGameBoardEventNotifications) return;
        PlayFloatingTextEffect(
            Effects.TextEffectBoardEffectPrefab, text, hasBonus: false,
            effectPosition ?? FloatingTextEffectsArea.ToLocal(Board.ToWorldPoint(new Vector3(Board.Rect.Center, 0))),
            iconAddress: AssetAddressUtility.GemTypeIcon(gemType), instanceIdReference: effectPosition == null ? Board.InstanceId : 0);
    }
}
