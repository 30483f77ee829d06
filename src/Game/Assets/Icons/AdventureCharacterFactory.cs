using System.Collections;

namespace Vantrel.Assets;

/// <summary>
/// Puts the picture of a story's character together from a body and a face. Character 0 stands in for what is missing: in a
/// sprite that is made at once only as a whole, so that no body gets a stranger's face.
/// </summary>
public static class AdventureCharacterFactory
{
    private const int DummyCharacterId = 0;
    private const int MaxDefaultFacialNumber = 7;
    private const int MaxFacialNumber = 4;
    private const float DefaultTextureSize = 1024;
    private const float FacialTextureSize = 512;
    private const float FacialSize = 256;
    private const string AdventureCharacterShader = "CustomAdventureCharacter";

    /// <summary>What all pictures on the stage are put together with.</summary>
    private static readonly PerGame<Material?> sAtlasMaterial = new();

    // All of them in pixels from the lower left corner of the body's sheet.
    private static readonly Area sBodyRect = new(256, 0, 768, 768);
    private static readonly Vector2[] sDefaultFacialPositionTable =
    [
        new(0, 768),
        new(256, 768),
        new(512, 768),
        new(768, 768),
        new(0, 512),
        new(0, 256),
        new(0, 0),
    ];

    public static string GetBodyPath(int characterId, int poseId) => GetFacialPath(characterId, poseId, 0);

    /// <summary>The first seven faces lie on the body's sheet, all others on sheets of four.</summary>
    public static string GetFacialPath(int characterId, int poseId, int facialId)
    {
        int sheet = facialId < MaxDefaultFacialNumber ? 0 : (facialId - MaxDefaultFacialNumber) / MaxFacialNumber + 1;
        return $"CharaImage/CharaImage_{characterId:D4}_{poseId:D2}_{sheet:D2}";
    }

    public static string GetCharaImageFaceDataPath(int characterId, int poseId) =>
        $"CharaImage/ScriptableObject/CharaImage_{characterId:D4}_{poseId:D2}";

    /// <summary>The bundle of a sheet that does not share one.</summary>
    public static string GetPathConvertAssetBundle(string path) => $"{path.ToLowerInvariant()}.assetbundle";

    /// <summary>The corner of a face in shares of its sheet, and how many times larger than that sheet the body's is.</summary>
    public static Vector4 GetFacialTextureVector(int facialId)
    {
        if (facialId < MaxDefaultFacialNumber)
            return new Vector4(sDefaultFacialPositionTable[Math.Max(facialId, 0)] / DefaultTextureSize, 1, 1);
        int cell = (facialId - MaxDefaultFacialNumber) % MaxFacialNumber;
        const float ratio = DefaultTextureSize / FacialTextureSize;
        return new Vector4(new Vector2(cell % 2, (3 - cell) / 2) * FacialSize / FacialTextureSize, ratio, ratio);
    }

    /// <summary>A new sprite of the current category.</summary>
    public static Sprite? CreateAdventureCharacter(ResourceManager manager, int characterId, int poseId, int facialId)
    {
        using var sheets = new Sheets(manager, characterId, poseId, facialId, isMixed: false);
        return CreateAdventureCharacterSprite(manager, sheets, facialId);
    }

    public static void SetAdventureCharacter(ResourceManager manager, Texture target, int characterId, int poseId, int facialId)
    {
        using var sheets = new Sheets(manager, characterId, poseId, facialId, isMixed: true);
        Compose(target, sheets, facialId, sAtlasMaterial.Value ??= new Material());
    }

    public static void CreateAdventureCharacterAsync(
        ResourceManager manager,
        int characterId,
        int poseId,
        int facialId,
        Action<Sprite?>? onCreated
    )
    {
        manager.RunAsyncTask(WhenLoaded(manager, characterId, poseId, Create, onCreated));

        Sprite? Create()
        {
            using var sheets = new Sheets(manager, characterId, poseId, facialId, isMixed: true);
            return CreateAdventureCharacterSprite(manager, sheets, facialId);
        }
    }

    public static void SetAdventureCharacterAsync(
        ResourceManager manager,
        Texture target,
        int characterId,
        int poseId,
        int facialId,
        Action? onCreated
    )
    {
        manager.RunAsyncTask(WhenLoaded(manager, characterId, poseId, Paint, _ => onCreated?.Invoke()));

        Texture Paint()
        {
            if (!target.IsDisposed)
                SetAdventureCharacter(manager, target, characterId, poseId, facialId);
            return target;
        }
    }

    /// <summary>Lets go of the shared material; the next picture makes another.</summary>
    public static void Destroy() => sAtlasMaterial.Value = null;

    private static Sprite? CreateAdventureCharacterSprite(ResourceManager manager, Sheets sheets, int facialId)
    {
        if (sheets.Body == null)
            return null;
        if (sheets.Facial == null)
        {
            // One more use of the sheet, which stays with the sprite's category.
            var body = manager.LoadSimpleObject<Texture>(sheets.BodyPath);
            return body == null ? null : manager.CreateSprite(body, sBodyRect, new(0.5f), true);
        }
        using var canvas = new Texture((int)sBodyRect.Width, (int)sBodyRect.Height, isRenderTarget: true);
        Compose(canvas, sheets, facialId, new Material());
        return GraphicsUtility.Keep(manager, canvas);
    }

    // All of a character lies in one bundle, so only the body is waited for.
    private static IEnumerator WhenLoaded<T>(
        ResourceManager manager,
        int characterId,
        int poseId,
        Func<T> make,
        Action<T>? onMade
    )
    {
        var owner = manager.Owner;
        Texture? body = null;
        yield return manager.LoadSimpleObjectCoroutine<Texture>(GetBodyPath(characterId, poseId), loaded => body = loaded);
        while (body is { IsBeingPainted: true })
            yield return null;
        T made;
        using (manager.For(owner))
        {
            made = make();
            manager.UnloadSimpleObject(body);
        }
        onMade?.Invoke(made);
    }

    private static void Compose(Texture target, Sheets sheets, int facialId, Material material)
    {
        material.Shader = Shader.Find(sheets.Body == null ? "Image" : AdventureCharacterShader);
        // A face that is missing lies outside of the picture.
        var face = sheets is { Facial: not null, FaceData: { } data } ? data.position : -Vector2.One;
        material.Set("_MainColor", sheets.Body == null ? Colour.Clear : Colour.White);
        material.Set("_BodyUvX", sBodyRect.X / DefaultTextureSize);
        material.Set("_BodyUvY", sBodyRect.Y / DefaultTextureSize);
        material.Set("_FacialPositionX", face.X);
        material.Set("_FacialPositionY", face.Y);
        material.Set("_FacialTex", sheets.Facial);
        material.Set("_FacialVector", GetFacialTextureVector(facialId));
        material.Set(
            "_SizeRatioVector",
            new Vector4(sBodyRect.Width, sBodyRect.Height, FacialSize, FacialSize) / DefaultTextureSize
        );
        App.Graphics.Paint(sheets.Body, target, material);
    }

    /// <summary>The three assets of a picture, for as long as it is being made.</summary>
    private sealed class Sheets : IDisposable
    {
        private readonly ResourceManager mManager;

        /// <param name="isMixed">whether character 0 lends a single sheet too, and not only all of them</param>
        public Sheets(ResourceManager manager, int characterId, int poseId, int facialId, bool isMixed)
        {
            mManager = manager;
            BodyPath = GetBodyPath(characterId, poseId);
            Body = manager.LoadSimpleObject<Texture>(BodyPath);
            int faceOf = characterId;
            if (Body == null)
            {
                BodyPath = GetBodyPath(DummyCharacterId, poseId);
                Body = manager.LoadSimpleObject<Texture>(BodyPath);
                faceOf = isMixed ? characterId : DummyCharacterId;
            }
            Facial = manager.LoadSimpleObject<Texture>(GetFacialPath(faceOf, poseId, facialId));
            FaceData = manager.LoadSimpleObject<CharaImageFaceData>(GetCharaImageFaceDataPath(faceOf, poseId));
            GDebug.Assert(
                Facial != null || facialId == 0,
                $"Not support facial.(CharacterId : {characterId}, PoseId : {poseId}, FacialId : {facialId}"
            );
            if (!isMixed)
                return;
            Facial ??= manager.LoadSimpleObject<Texture>(GetFacialPath(DummyCharacterId, poseId, facialId));
            FaceData ??= manager.LoadSimpleObject<CharaImageFaceData>(GetCharaImageFaceDataPath(DummyCharacterId, poseId));
        }

        public string BodyPath { get; }
        public Texture? Body { get; }
        public Texture? Facial { get; }
        public CharaImageFaceData? FaceData { get; }

        public void Dispose()
        {
            mManager.UnloadSimpleObject(Body);
            mManager.UnloadSimpleObject(Facial);
            mManager.UnloadSimpleObject(FaceData);
        }
    }
}
