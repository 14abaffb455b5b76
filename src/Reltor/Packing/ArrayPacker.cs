namespace Reltor;

/// <summary>An array travels as its length and its elements, each of which may be absent.</summary>
sealed class ArrayPacker<T> : Packer<T?[]>
{
    readonly Packer<T> elementPacker = For<T>();

    public override void Write(Blob blob, T?[] value)
    {
        blob.Pack(value.Length);
        foreach (var element in value) elementPacker.WriteOptional(blob, element);
    }

    public override T?[] Read(Blob blob) => ReadElements(blob, blob.UnpackCount());

    /// <summary>Grows with what arrives: an announced length alone reserves next to nothing.</summary>
    public T?[] ReadElements(Blob blob, int count)
    {
        var elements = new T?[Math.Min(count, Blob.MaxReserved)];
        for (var i = 0; i < count; i++)
        {
            if (i == elements.Length) Array.Resize(ref elements, (int)Math.Min(count, 2L * i));
            elements[i] = elementPacker.ReadOptional(blob);
        }
        return elements;
    }
}
