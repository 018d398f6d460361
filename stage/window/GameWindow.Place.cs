using System.Drawing;

namespace Quillmarsh.Stage;

// Size and place of the window: most of the screen at first, then where the player left it.
public sealed partial class GameWindow
{
    /// <summary>The last one that covered only a part of the display.</summary>
    private WindowPlace _place = null!;

    /// <summary>Before it filled the screen. A maximized window is larger than its place.</summary>
    private (int Width, int Height) _lastSize;
    private (int Width, int Height, bool IsFullScreen)? _wanted;

    private void ChoosePlace()
    {
        _place = WindowPlace.Choose(_settings.LastPlace, Sdl.WindowRooms);
        _lastSize = (_place.Width, _place.Height);
        _graphics.PreferredBackBufferWidth = _place.Width;
        _graphics.PreferredBackBufferHeight = _place.Height;
        _graphics.IsFullScreen = _place.IsFullScreen;
    }

    /// <summary>Before the window is seen for the first time.</summary>
    private void TakePlace()
    {
        // Also for a full screen: the window comes back there.
        Window.Position = new(_place.X, _place.Y);
        ShowTitle(mayCut: true);

        if (_place is { IsMaximized: true, IsFullScreen: false })
            Sdl.Maximize(Window.Handle);

        if (_place.IsFullScreen)
            X11.PlaceUnmanaged(Window.Handle, Sdl.DisplayOf(Window.Handle));
    }

    private void RememberPlace()
    {
        FollowPlace();
        _settings.Closing?.Invoke(_place with { IsFullScreen = _graphics.IsFullScreen, IsMaximized = Sdl.IsMaximized(Window.Handle) });
    }

    private void SwitchFullScreen() => _wanted = (_lastSize.Width, _lastSize.Height, !_graphics.IsFullScreen);

    private void ChangeSize()
    {
        FollowPlace();

        if (!_graphics.IsFullScreen)
            _lastSize = (Window.ClientBounds.Width, Window.ClientBounds.Height);

        if (_wanted is { } wanted)
        {
            bool staysWindow = !_graphics.IsFullScreen && !wanted.IsFullScreen;
            _wanted = null;
            _graphics.PreferredBackBufferWidth = wanted.Width;
            _graphics.PreferredBackBufferHeight = wanted.Height;
            _graphics.IsFullScreen = wanted.IsFullScreen;
            var display = Sdl.DisplayOf(Window.Handle);
            _graphics.ApplyChanges();

            if (staysWindow)
            {
                _place = (_place with { Width = wanted.Width, Height = wanted.Height }).MoveInside(Sdl.WindowRooms);
                Window.Position = new(_place.X, _place.Y);
            }
            else
            {
                X11.PlaceUnmanaged(Window.Handle, wanted.IsFullScreen ? display : new(_place.X, _place.Y, wanted.Width, wanted.Height));

                // Some Linux desktops bring it back shifted by its frame. A maximized one has its place from them.
                if (OperatingSystem.IsLinux() && !wanted.IsFullScreen && (wanted.Width, wanted.Height) == (_place.Width, _place.Height))
                {
                    // SDL takes off the frame that it knows: none after a full screen, but still the old one if the desktop is slow.
                    var (left, top) = Sdl.FrameOf(Window.Handle);
                    Window.Position = new(_place.X + left, _place.Y + top);
                }
            }

            ShowTitle(mayCut: staysWindow);
        }

        var picture = GraphicsDevice.PresentationParameters;
        _stage!.Resize(picture.BackBufferWidth, picture.BackBufferHeight);
    }

    /// <summary>A full screen has none: it gets its turn when the window comes back.</summary>
    /// <param name="mayCut">Not when the window comes back: the player may have stretched it over two displays.</param>
    private void ShowTitle(bool mayCut)
    {
        var place = _place.ShowTitle(Sdl.TitleOf(Window.Handle), Sdl.WindowRooms);

        if (!mayCut)
            place = _place with { Y = place.Y };

        if (place == _place)
            return;

        if ((place.Width, place.Height) != (_place.Width, _place.Height) && !_graphics.IsFullScreen)
        {
            _graphics.PreferredBackBufferWidth = place.Width;
            _graphics.PreferredBackBufferHeight = place.Height;
            _graphics.ApplyChanges();
        }

        _place = place;
        Window.Position = new(place.X, place.Y);
    }

    /// <summary>The player may drag the window and its edges at any time.</summary>
    private void FollowPlace()
    {
        if (_graphics.IsFullScreen || Sdl.IsMaximized(Window.Handle))
            return;

        var (place, size) = (Window.Position, Window.ClientBounds);
        var (left, top) = Sdl.FrameOf(Window.Handle);

        if ((place.X - left, place.Y - top, size.Width, size.Height) != (_place.X, _place.Y, _place.Width, _place.Height))
            _place = new(place.X - left, place.Y - top, size.Width, size.Height);
    }
}
