namespace Kiv.Client.UI;

/// <summary>Shows the parts that all screens are made of, for those who build them.</summary>
public sealed class UIScreenGallery : UIScreen;
