/*
 * Works out an art's numbers once, at construction, as base plus growth times level, so later
 * reads by index only look them up.
 */
namespace Vantrel.Battle;

public partial class Art
{
    /// <summary>Numbers that grow with the level of the skill.</summary>
    public abstract class GrowingParameter : ParameterBase
    {
        private readonly float[] mValues;

        protected GrowingParameter(IReadOnlyList<float> effect, IReadOnlyList<float> grow, int level)
        {
            mValues = [.. effect];
            // Effects [10, 5] with growth [2] at level 3 become [16, 5]; a value without growth
            // keeps its base, and surplus growth is ignored.
            for (int i = 0; i < Math.Min(effect.Count, grow.Count); i++)
                mValues[i] += grow[i] * level;
        }

        public override int EffectValueCount => mValues.Length;

        /// <summary>
        /// An index past the end gives 0, but a negative one throws.
        /// </summary>
        public override float GetEffectValue(int index) => index < mValues.Length ? mValues[index] : 0;
    }
}
