namespace Vantrel.Media;

/// <summary>Tells all shaders in every frame where a scene's lights are: a place ends in 1, a direction in 0.</summary>
public sealed class SendLightInformation : Component
{
    public const string GLOBAL_CHARACTER_LIGHT_POSITION = "_GlobalCharacterLightPosition";
    public const string GLOBAL_FIELD_LIGHT_POSITION = "_GlobalFieldLightPosition";

    private static readonly int sCharacterLight = ShaderValues.Id(GLOBAL_CHARACTER_LIGHT_POSITION);
    private static readonly int sFieldLight = ShaderValues.Id(GLOBAL_FIELD_LIGHT_POSITION);

    [Authored]
    private Light? mDirectionalLight;

    /// <summary>Lights the characters, and the field too where that has no light of its own.</summary>
    [Authored]
    private Light? mPointLight;

    protected override void Update()
    {
        if (mPointLight.Exists())
        {
            var lamp = new Vector4(mPointLight.Transform.Position, 1);
            Shader.Globals.Set(sCharacterLight, lamp);
            Shader.Globals.Set(sFieldLight, lamp);
        }
        if (mDirectionalLight.Exists())
            Shader.Globals.Set(sFieldLight, new Vector4(-mDirectionalLight.Transform.Forward, 0));
    }
}
