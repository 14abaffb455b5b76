using System.Reflection;

namespace Reltor;

/// <summary>Several values, one after the other, as if each had been packed alone.</summary>
sealed class TuplePacker<T> : Packer<T>
{
    static readonly (FieldInfo Field, Packer Packer)[] items =
    [
        .. typeof(T).GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic)
            .OrderBy(field => field.MetadataToken).Select(field => (field, For(field.FieldType))),
    ];

    public override void Write(Blob blob, T value)
    {
        foreach (var (field, packer) in items)
            packer.WriteObject(blob, field.GetValue(value) ?? throw new BlobException($"{field.Name} is missing"));
    }

    public override T Read(Blob blob)
    {
        object tuple = default(T)!;
        foreach (var (field, packer) in items) field.SetValue(tuple, packer.ReadObject(blob, null));
        return (T)tuple;
    }
}
