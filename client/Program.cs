using Quillmarsh.Emberveil.View;

return SpectatorScene.Run(args);
