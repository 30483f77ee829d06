namespace Vantrel.Media;

/// <summary>Tells all shaders the direction from which a field is lit.</summary>
public sealed class FieldLightComponents : Component
{
    public static readonly int PropertyKeyGlobalFieldLightPosition = ShaderValues.Id(
        SendLightInformation.GLOBAL_FIELD_LIGHT_POSITION
    );

    [Authored]
    private Vector3 mFieldLightRotation;

    public void SetGlobalParameter() =>
        Shader.Globals.Set(PropertyKeyGlobalFieldLightPosition, new Vector4(mFieldLightRotation, 0));

    protected override void Start() => SetGlobalParameter();
}
