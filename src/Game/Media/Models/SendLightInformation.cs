namespace Vantrel.Media;

/// <summary>Tells all shaders in every frame where a scene's lights are: a place ends in 1, a direction in 0.</summary>
public sealed class SendLightInformation : Component
{
    public const string GLOBAL_CHARACTER_LIGHT_POSITION = "_GlobalCharacterLightPosition";
    public const string GLOBAL_FIELD_LIGHT_POSITION = "_GlobalFieldLightPosition";

    private static readonly int sCharacterLight = ShaderValues.Id(GLOBAL_CHARACTER_LIGHT_POSITION);
    private static readonly int sFieldLight = ShaderValues.Id(GLOBAL_FIELD_LIGHT_POSITION);

    [Authored]
    private Light? m_directionalLight;

    /// <summary>Lights the characters, and the field too where that has no light of its own.</summary>
    [Authored]
    private Light? m_pointLight;

    protected override void Update()
    {
        if (m_pointLight.Exists())
        {
            var lamp = new Vector4(m_pointLight.Transform.Position, 1);
            Shader.Globals.Set(sCharacterLight, lamp);
            Shader.Globals.Set(sFieldLight, lamp);
        }
        if (m_directionalLight.Exists())
            Shader.Globals.Set(sFieldLight, new Vector4(-m_directionalLight.Transform.Forward, 0));
    }
}
