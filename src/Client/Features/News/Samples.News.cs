namespace Ostrevan.Client.Tools;

static partial class Samples
{
    public static void TellNews(Member member)
    {
        Change(member, new ChangeIntSet("NewsNew", 0), new ChangeLongSet("NewsChecksum", member.GetDate() + 3600));
        (string Name, string Speaker, int Place)[] told =
            [("BRIDGE", "TuskTheLoud", 1), ("CITADEL", "Seneschal", 6), ("HUNTS", "TollGoose", 2), ("SHOP", "Merchant", 6)];
        var news = told.Select((item, i) => new NewsData
        {
            Id = i, Heading = $"[NEWS_{item.Name}_HEADING]", Description = $"[NEWS_{item.Name}_DESC]",
            ButtonText = $"[NEWS_{item.Name}_BUTTON]", Priority = i,
            DisplayCharacterAddress = "CP/" + item.Speaker, BackgroundAddress = AssetAddressUtility.EnvironmentRenders(item.Place),
        });
        var holiday = HolidayEventDataManager.ConvertHolidayEventToNewsData(HolidayEventDataManager.GetNextEvent(member.GetDate()))!;
        holiday.StartDate = member.GetDate();
        NewsManager.LoadNewsDataFromJson(JsonUtility.SerializeObject(news.Append(holiday)), nextNewsUpdate: 0);
        NewsManager.LoadInterstitialDataFromJson("[]");
    }
}
