namespace Ostrevan;

/// <summary>News on the full screen.</summary>
public class InterstitialData : NewsData
{
    public long MaxShowTime = -1;
}
