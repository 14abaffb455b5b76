using static Ostrevan.LocalizationCodesUtility;

namespace Ostrevan.Client;

// Mail, offers, and where materials are found.
public static partial class LocalizationExtensions
{
    public static string LocalizeTitle(this MailResource mail) => Text(mail.Title, Text(mail.TitleValues));

    public static string LocalizeBody(this MailResource mail, Member? member) => mail.BodyValuesArray is { } values
        ? Text(mail.Body, [.. LocalizationManager.GetText(values)])
        : Text(mail.Body, LocalizationUtility.GetUgcSafeTextFromString(mail.BodyValues, member));

    public static string LocalizeSender(this MailResource mail, Member? member) => Text("[MAIL_SENDER]",
        mail.Sender == "" ? Text("[MAIL_NO_SENDER]") : LocalizationUtility.GetNameFromMemberInfoString(mail.Sender, member));

    public static string LocalizeTitle(this OfferResource offer, Member member, bool hasCost = true) => offer.Describe("TITLE", member, hasCost);
    public static string LocalizeSubtitle(this OfferResource offer, Member member, bool hasCost = true) => offer.Describe("SUBTITLE", member, hasCost);
    public static string LocalizeDescription(this OfferResource offer, Member member, bool hasCost = true) => offer.Describe("DESCRIPTION", member, hasCost);

    /// <summary>The offer's own text, one of its kind, or the common one.</summary>
    static string Describe(this OfferResource offer, string part, Member member, bool hasCost)
    {
        if (TryGetText($"[FLASH_OFFER_{offer.OfferId}_{part}]", out var text)) return text;
        if (TryGetText($"[FLASH_OFFER_{offer.LocalizationCode}_{part}]", out text)) return text;
        if (offer.CollectableResourceId == 0 || !member.TryGetCollectable(offer.CollectableResourceId, out var collectable))
            return Text(hasCost ? $"[FLASH_OFFER_{part}]" : $"[FLASH_OFFER_FREE_{part}]");
        var upgrade = $"[FLASH_OFFER_UPGRADE_{offer.LocalizationCode}_{part}]";
        return Text(Exists(upgrade) ? upgrade : $"[FLASH_OFFER_UPGRADE_{part}]", Text(collectable.GetName()));
    }

    /// <param name="resourceType">Is shortened, part by part, until there is a text for it.</param>
    /// <param name="materialFinderKey">Stands in when there is none.</param>
    public static string LocalizeDescription(
        this MaterialFinderData? data, string resourceType, int locationIndex, string materialFinderKey = "")
    {
        if (data == null) throw new ArgumentNullException(nameof(data), "No material finder data!");
        if (locationIndex < 0 || locationIndex >= data.Locations.Length)
            throw new ArgumentOutOfRangeException(
                nameof(locationIndex), $"Location index ({locationIndex}) out of range of locations array ({data.Locations.Length})");
        var location = data.Locations[locationIndex];
        if (!string.IsNullOrEmpty(data.LocalizationDescriptionTag)) resourceType = data.LocalizationDescriptionTag;
        var key = GetMaterialFinderLocationDescription(resourceType, location);
        while (!Exists(key) && resourceType.LastIndexOf('_') is >= 0 and var end)
        {
            resourceType = resourceType[..end];
            key = GetMaterialFinderLocationDescription(resourceType, location);
        }
        if (!Exists(key) && materialFinderKey != "") key = GetMaterialFinderLocationDescription(materialFinderKey, location);
        var text = Text(key);
        // Numbers in data files are read as 64-bit integers.
        return data.Data is int or long ? text.Replace("<DUNGEON_NAME>", Text($"[QUEST_{data.Data}_DUNGEON_NAME]")) : text;
    }

    static bool Exists(string key) => LocalizationManager.Inst?.EntryExists(key) == true;

    static bool TryGetText(string key, out string text)
    {
        text = key;
        if (LocalizationManager.Inst == null) return false;
        text = LocalizationManager.Inst.GetEntry(key, out var isFound);
        return isFound;
    }
}
