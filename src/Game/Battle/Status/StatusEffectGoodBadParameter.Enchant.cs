namespace Vantrel.Battle;

public partial class StatusEffectGoodBadParameter
{
    /// <summary>The ailments that a character's normal attacks can inflict, in the order in which they are tried.</summary>
    public class EnchantList
    {
        private readonly Dictionary<EStatusBadType, List<EnchantEffectValue>> mEnchantList = [];

        public IReadOnlyList<EnchantEffectValue>? this[EStatusBadType type] => mEnchantList.GetValueOrDefault(type);

        public void Add(EStatusBadType type, EnchantEffectValue value)
        {
            if (!mEnchantList.TryGetValue(type, out var values))
            {
                values = [];
                mEnchantList.Add(type, values);
            }
            values.Add(value);
        }

        public void Add(EnchantList other)
        {
            foreach (var (type, values) in other.mEnchantList)
            foreach (var value in values)
                Add(type, value);
        }

        public void Clear() => mEnchantList.Clear();
    }

    /// <summary>The chance to inflict an ailment, then the ailment's own value.</summary>
    public readonly record struct EnchantEffectValue(float[] mEffectValueList)
    {
        public float this[int index] => index < mEffectValueList.Length ? mEffectValueList[index] : 0;
    }
}
