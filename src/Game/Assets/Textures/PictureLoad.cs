namespace Vantrel.Assets;

/// <summary>Asks for a picture and answers once, now or in a later frame. Whoever is answered must release the picture.</summary>
public delegate void PictureLoad(Action<Sprite?> done);
