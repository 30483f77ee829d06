/*
 * Offers story characters through ResourceManager and leaves the work to
 * AdventureCharacterFactory. One pair of methods makes a new sprite, the other draws into a
 * texture that the caller brings; each pair has a direct and an async form.
 */
namespace Vantrel.Assets;

// The characters of stories, each in a pose and with a face.
public static partial class ResourceManager_Vantrel
{
    public static Sprite? CreateCharacterTexture(this ResourceManager manager, int characterId, int poseId, int facialId) =>
        AdventureCharacterFactory.CreateAdventureCharacter(manager, characterId, poseId, facialId);

    public static void CreateCharacterTextureAsync(
        this ResourceManager manager,
        int characterId,
        int poseId,
        int facialId,
        Action<Sprite?>? callback
    ) => AdventureCharacterFactory.CreateAdventureCharacterAsync(manager, characterId, poseId, facialId, callback);

    /// <summary>
    /// The result goes into target, so nothing is returned, and the callback of the async form
    /// carries no argument: the caller already has the texture.
    /// </summary>
    public static void SetCharacterRenderTexture(
        this ResourceManager manager,
        Texture target,
        int characterId,
        int poseId,
        int facialId
    ) => AdventureCharacterFactory.SetAdventureCharacter(manager, target, characterId, poseId, facialId);

    public static void SetCharacterRenderTextureAsync(
        this ResourceManager manager,
        Texture target,
        int characterId,
        int poseId,
        int facialId,
        Action? callback
    ) => AdventureCharacterFactory.SetAdventureCharacterAsync(manager, target, characterId, poseId, facialId, callback);
}
