namespace Ostrevan.Client;

/// <summary>One of the kingdom's qualities, to be switched. The note below its name tells what holds now.</summary>
public sealed class KingdomQualitySetting
{
    const float IconSize = 64;

    readonly string qualityBase;
    readonly KingdomQualityIcon icon;
    readonly Label title = Kit.Text("", bold: true), description = Kit.Note("");
    readonly Toggle toggle;

    public KingdomQualitySetting(Kingdom.KingdomSettingsFlag flag, Action onChanged)
    {
        qualityBase = $"{flag}".ToUpperInvariant();
        icon = new KingdomQualityIcon($"{flag}".ToLowerInvariant(), IconSize);
        toggle = Kit.CheckBox("", isOn =>
        {
            Show(isOn);
            onChanged();
        });
        var words = Kit.Column(2, title.Object, description.Object).Growing();
        Object = Kit.Row(14, icon.Object, words, toggle.Object.Sized(IconSize, flexible: 0)).Tall(76);
    }

    public SceneObject Object { get; }
    public bool IsOn => toggle.IsOn;

    public void SetWithoutNotify(bool isOn)
    {
        toggle.SetWithoutNotify(isOn);
        Show(isOn);
    }

    void Show(bool isOn)
    {
        icon.SetQuality(isOn);
        var state = isOn ? "" : "_DISABLED";
        title.SetLocalizedText($"[KINGDOM_{qualityBase}_HEADER]");
        description.SetLocalizedText($"[KINGDOM_{qualityBase}{state}_ADMIN_DESC]");
    }
}
