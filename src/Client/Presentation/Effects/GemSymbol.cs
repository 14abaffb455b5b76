namespace Ostrevan.Client;

/// <summary>Shows on a gem how large it is, in place of its own sign.</summary>
public sealed class GemSymbol : VyrnBehaviour
{
    const string MainTexture = "_MainTex";
    const float PixelsPerUnit = 2;

    Sprite? loadedNumeral;

    public required SceneObject SymbolObject { get; init; }

    /// <summary>On the object that carries the numeral.</summary>
    public MaterialPropertyBlockCustomiser? NumeralCustomiser { get; init; }

    /// <summary>True when a numeral is shown or on its way.</summary>
    public bool SetSymbol(int gemLevel)
    {
        var address = $"IC_Numeral_{gemLevel:00}";
        var hasNumeral = gemLevel > 0 && NumeralCustomiser != null && ClientAssetManager.Inst.DoesAssetExist<Sprite>(address);
        SymbolObject.SetActive(!hasNumeral);
        if (hasNumeral) ClientAssetManager.Inst.BeginLoadAsset<Sprite>(address, ShowNumeral, this);
        else NumeralCustomiser?.Object.SetActive(false);
        return hasNumeral;
    }

    void ShowNumeral(Sprite? numeral)
    {
        if (numeral?.GetTexture(PixelsPerUnit) is not { } texture) return;
        NumeralCustomiser!.SetValue(MainTexture, texture);
        NumeralCustomiser.Object.SetActive(true);
        ClientAssetManager.ReleaseAsset(loadedNumeral, this);
        loadedNumeral = numeral;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        loadedNumeral = null;
    }
}
