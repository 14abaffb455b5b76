namespace Ostrevan;

/// <summary>A value and its weight in a random choice.</summary>
[BlobPack]
public class WeightedData<T> : ICloneable
{
    [BlobPack] public float Weight;
    [BlobPack] public T Data = default!;

    public WeightedData() { }

    public WeightedData(T data, float weight) => (Data, Weight) = (data, weight);

    object ICloneable.Clone() => Clone();

    public WeightedData<T> Clone() => new(Copy(Data), Weight);

    static T Copy(T data) => data switch
    {
        null or ValueType => data,
        ICloneable cloneable => (T)cloneable.Clone(),
        _ => (T)HelperExtensions.Clone(data, data.GetType()),
    };
}
