namespace Ostrevan.Client;

public partial class LoadingMenu
{
    protected TaskHandle TipsHandle { get; private set; }

    public CanvasGroupController? LoadingTipsGroup { get; set; }
    public Label? LoadingTipHeaderLabel { get; set; }
    public Label? LoadingTipBodyLabel { get; set; }
    public float TipShowTime { get; set; } = 5;
    /// <summary>Of a full fade.</summary>
    public float TipFadeTime { get; set; } = 0.5f;
    /// <summary>While a tip is to be seen.</summary>
    public bool ChangingLoadingTips { get; set; }

    /// <summary>What the next tip is called in its keys; empty when there is none now.</summary>
    /// <param name="avoidBase">The tip that was shown last.</param>
    protected virtual string GetNewLoadingTipBase(string avoidBase)
    {
        if (LocalizationManager.Inst?.LoadingTipBases is not { Count: > 0 } tips) return "";
        var last = tips.IndexOf(avoidBase);
        if (last < 0 || tips.Count == 1) return tips[Random.Shared.Next(tips.Count)];
        var next = Random.Shared.Next(tips.Count - 1);
        return tips[next < last ? next : next + 1];
    }

    void BeginShowTips() => TipsHandle = Engine.Tasks.StartSingle(ShowTipsAsync(), TipsHandle, under: Object);

    IEnumerator<Wait> ShowTipsAsync()
    {
        var tip = "";
        LoadingTipsGroup?.SetAlpha(0);
        while (true)
        {
            var next = GetNewLoadingTipBase(tip);
            if (next == "")
            {
                yield return Wait.NextFrame;
                continue;
            }
            ShowTip(tip = next);
            if (LoadingTipsGroup is not { } group) yield break;
            ChangingLoadingTips = true;
            yield return Wait.For(group.BeginFadeInByRate(TipFadeTime));
            yield return Wait.Seconds(TipShowTime);
            yield return Wait.For(group.BeginFadeOutByRate(TipFadeTime));
            ChangingLoadingTips = false;
        }
    }

    void ShowTip(string tip)
    {
        if (LoadingTipHeaderLabel is { } header)
        {
            var key = LocalizationCodesUtility.GetLoadingTipHeader(tip);
            header.Object.SetActive(LocalizationManager.Inst?.EntryExists(key) == true);
            header.SetLocalizedText(key);
        }
        LoadingTipBodyLabel.SetLocalizedText(LocalizationCodesUtility.GetLoadingTip(tip));
    }
}
