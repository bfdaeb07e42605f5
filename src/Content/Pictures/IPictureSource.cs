namespace Kiv.Content.Pictures;

/// <summary>A picture's place: the same asset name may stand in two bundles.</summary>
public readonly record struct PictureName(string Bundle, string Asset);

/// <summary>Pictures that travel in bundles. Safe to ask from several threads at once.</summary>
public interface IPictureSource
{
    IReadOnlyCollection<PictureName> Pictures { get; }

    /// <summary>The picture as a file (JPEG, or PNG where it is transparent). It has the same bytes in every run.</summary>
    byte[] Encode(PictureName picture);

    /// <summary>The players whom the client may have to draw in action.</summary>
    IEnumerable<CardPicture> Players => [];
}
