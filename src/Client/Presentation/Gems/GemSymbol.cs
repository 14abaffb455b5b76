using System.Numerics;

namespace Ostrevan.Client;

/// <summary>Shows on a gem how large it is, in place of its plain sign where it has one apart.</summary>
public sealed class GemSymbol : VyrnBehaviour
{
    Sprite? loadedNumeral;
    int level;

    public SceneObject? SymbolObject { get; init; }
    public SpriteRenderer? Numeral { get; init; }
    /// <summary>Holds the numeral.</summary>
    public Transform? NumeralPlace { get; init; }

    /// <param name="gemSize">The numeral does not grow with the gem, or the rim of the board would cut it off.</param>
    /// <returns>True when a numeral is shown or on its way.</returns>
    public bool SetSymbol(int gemLevel, float gemSize)
    {
        level = gemLevel;
        NumeralPlace?.LocalScale = new Vector3(1 / gemSize);
        var address = $"IC_Numeral_{gemLevel:00}";
        var hasNumeral = gemLevel > 0 && Numeral != null && ClientAssetManager.Inst?.DoesAssetExist<Sprite>(address) == true;
        SymbolObject?.SetActive(!hasNumeral);
        if (hasNumeral) ClientAssetManager.Inst!.BeginLoadAsset<Sprite>(address, numeral => ShowNumeral(gemLevel, numeral), this);
        else Numeral?.Object.SetActive(false);
        return hasNumeral;
    }

    void ShowNumeral(int gemLevel, Sprite? numeral)
    {
        if (gemLevel != level)
        {
            ClientAssetManager.ReleaseAsset(numeral, this);
            return;
        }
        Numeral!.Sprite = numeral;
        Numeral.Object.SetActive(true);
        ClientAssetManager.ReleaseAsset(loadedNumeral, this);
        loadedNumeral = numeral;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        loadedNumeral = null;
        level = 0;
        if (Numeral != null) Numeral.Sprite = null;
    }
}
