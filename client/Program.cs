using Quillmarsh.Emberveil.View;
using Quillmarsh.Emberveil.View.Gallery;

if (args is ["gallery", .. var rest])
    return GalleryCommand.Run(rest);

return SpectatorScene.Run(args);
