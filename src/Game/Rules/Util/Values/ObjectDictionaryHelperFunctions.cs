namespace Ostrevan;

public static class ObjectDictionaryHelperFunctions
{
    public static string Stringify(this ObjectDictionary pData)
    {
        var json = JsonUtility.SerializeObject(pData.Fields);
        return json.EndsWith('}') ? json : throw new InvalidOperationException("Malformed JSON: " + json);
    }
}
