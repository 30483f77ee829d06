namespace Vantrel.Runtime;

/// <summary>A ball, stretched and squared as one likes: from an eye to a rounded box.</summary>
public sealed class Ball : Shape
{
    [Authored]
    public Vector3 At { get; set; }

    /// <summary>Half its width, height and depth.</summary>
    [Authored]
    public Vector3 Size { get; set; } = Vector3.One;

    [Authored]
    public Quaternion Rot { get; set; } = Quaternion.Identity;

    /// <summary>2 is round, more is squarer.</summary>
    [Authored]
    public float Power { get; set; } = 2;

    [Authored]
    public int Rows { get; set; } = 8;

    [Authored]
    public int Columns { get; set; } = 12;

    protected override void BuildOne(MeshBuilder builder, List<string> bones)
    {
        var sheet = new Sheet(builder.Detailed(Columns, 5));
        int rows = builder.Detailed(Rows, 3);
        for (int row = 0; row <= rows; row++)
        {
            float angle = MathF.PI * row / rows;
            float height = Bent(-MathF.Cos(angle));
            float width = row == 0 || row == rows ? 0 : Bent(MathF.Sin(angle));
            sheet.Add((height + 1) / 2, around => At + Vector3.Transform(OnRing(around) * Size, Rot));

            Vector3 OnRing(float around) => new(Bent(MathF.Sin(around)) * width, height, Bent(MathF.Cos(around)) * width);
        }
        AddPlain(builder, sheet, bones);
    }

    private float Bent(float value) => Power == 2 ? value : MathF.CopySign(MathF.Pow(MathF.Abs(value), 2 / Power), value);
}
