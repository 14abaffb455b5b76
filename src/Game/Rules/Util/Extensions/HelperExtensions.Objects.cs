using System.Reflection;
using System.Text;

namespace Ostrevan;

public static partial class HelperExtensions
{
    const BindingFlags PublicFields =
        BindingFlags.Public | BindingFlags.Instance | BindingFlags.Static | BindingFlags.FlattenHierarchy;

    /// <summary>A shallow copy of the public fields; what stands behind properties is not copied.</summary>
    public static object Clone(object objectToClone, Type objectType)
    {
        var clone = Activator.CreateInstance(objectType)!;
        CopyTo(objectToClone, clone, objectType);
        return clone;
    }

    /// <inheritdoc cref="Clone(object, Type)"/>
    public static T Clone<T>(T objectToClone) where T : notnull => (T)Clone(objectToClone, typeof(T));

    public static void CopyTo(object objectToCopy, object recepientObject, Type objectType)
    {
        foreach (var field in objectType.GetFields(PublicFields))
        {
            if (!field.IsLiteral && !field.IsInitOnly) field.SetValue(recepientObject, field.GetValue(objectToCopy));
        }
    }

    public static void CopyTo<T>(T objectToCopy, T recepientObject) where T : class =>
        CopyTo(objectToCopy, recepientObject, typeof(T));

    /// <summary>The JSON value of a stored file. The bytes cannot name the type that is created.</summary>
    public static object? Deserialize(byte[]? bytes) =>
        bytes == null
            ? null
            : JsonUtility.DeserializeObject<object>(Encoding.UTF8.GetString(bytes.StripByteOrderMark()));
}
