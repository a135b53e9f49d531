using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Marrowbloom.Engine.Input;

namespace Marrowbloom.Engine.Desktop.Platform;

/// <summary>
/// Reports mouse, touch, keys and typed text to the game, event by event: a quick tap between two frames counts, and
/// all comes in its order. A finger moves the mouse, so both are one pointer.
/// </summary>
internal sealed unsafe class WindowEvents : IDisposable
{
    private const uint Quit = 0x100;
    private const uint WindowChange = 0x200;
    private const uint KeyDown = 0x300;
    private const uint KeyUp = 0x301;
    private const uint TextInput = 0x303;
    private const uint MouseMove = 0x400;
    private const uint MouseDown = 0x401;
    private const uint MouseUp = 0x402;
    private const uint MouseWheel = 0x403;

    private const byte CloseButton = 14;
    private const byte LeftButton = 1;
    private const int Control = 0x00C0;
    private const int ControlOrCommand = Control | 0x0C00;
    private const int Alt = 0x4300;
    private const int KeypadOne = 0x40000059;
    private const int Locks = 0xF000;
    private const int PlaceOfV = 25;

    private readonly PlayerInput _input;
    private readonly Action _endBySystem;
    private readonly GCHandle _self;
    private bool _isClosed;
    private bool _isShortcut;

    /// <param name="input">Where all that the player does is told.</param>
    /// <param name="endBySystem">Called when the program shall end and it wasn't the player who closed it.</param>
    public WindowEvents(PlayerInput input, Action endBySystem)
    {
        _input = input;
        _endBySystem = endBySystem;
        _self = GCHandle.Alloc(this);
        Sdl.AddEventWatch(&OnEvent, GCHandle.ToIntPtr(_self));
    }

    public void Dispose()
    {
        Sdl.RemoveEventWatch(&OnEvent, GCHandle.ToIntPtr(_self));
        _self.Free();
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static int OnEvent(nint self, byte* what)
    {
        ((WindowEvents)GCHandle.FromIntPtr(self).Target!).Report(what);
        return 1;
    }

    // offsets are those of the library's event structures
    private void Report(byte* what)
    {
        switch (*(uint*)what)
        {
            case WindowChange when what[12] == CloseButton:
                _isClosed = true; // the order to quit follows at once
                break;
            case Quit:
                if (!_isClosed && !Sdl.IsCommandHeld) // Command+Q closes a program on macOS
                    _endBySystem();
                _isClosed = false;
                break;
            case MouseMove:
                _input.Move(Int(what, 20), Int(what, 24));
                break;
            case MouseDown when what[16] == LeftButton:
                _input.Press(Int(what, 20), Int(what, 24));
                break;
            case MouseUp when what[16] == LeftButton:
                _input.Release(Int(what, 20), Int(what, 24));
                break;
            case MouseWheel:
                _input.Wheel(*(float*)(what + 32));
                break;
            case TextInput when !_isShortcut: // a letter of another alphabet comes as text even with Control
                _input.Type(Marshal.PtrToStringUTF8((nint)what + 12) ?? "");
                break;
            case KeyDown:
                var modifiers = *(ushort*)(what + 24);
                Key(KeyOf(Int(what, 20), Int(what, 16)), modifiers, isRepeat: what[13] != 0);
                // Only now: whoever waits for another program's clipboard hears meanwhile that the keys are released.
                // With Alt it is the key for a letter's third sign on Windows.
                _isShortcut = (modifiers & (Control | Alt)) is > 0 and <= Control;
                break;
            case KeyUp:
                _isShortcut = false;
                break;
        }
    }

    private void Key(int key, ushort modifiers, bool isRepeat)
    {
        switch (key)
        {
            case 27 or 0x4000010E when !isRepeat: // Escape, or the back key of a phone or browser keyboard
                _input.Back();
                break;
            case '\b':
                _input.Type("\b");
                break;
            case '\t' when (modifiers & ~Locks) == 0: // with Alt it leads to another window
                _input.Type("\t");
                break;
            case '\r' or 0x40000058: // Enter, also that of the number keys
                _input.Type("\n");
                break;
            case >= KeypadOne and < KeypadOne + 9 when !isRepeat:
                _input.Keypad(key - KeypadOne + 1);
                break;
            case 'v' when (modifiers & ControlOrCommand) != 0: // a pasted line end or tab is no key
                _input.Type(Sdl.ClipboardText.ReplaceLineEndings(" ").Replace('\t', ' ').Trim());
                break;
            case var _ when EditKeyOf(key) is { } edit:
                _input.Edit(edit);
                break;
        }
    }

    // where the V of a keyboard bears a letter of another alphabet, Ctrl+V is pressed all the same
    private static int KeyOf(int letter, int place) => place == PlaceOfV && letter > 0x7F ? 'v' : letter;

    private static EditKey? EditKeyOf(int key) => key switch
    {
        0x7F => EditKey.Delete,
        0x4000004A => EditKey.Home,
        0x4000004D => EditKey.End,
        0x4000004F => EditKey.Right,
        0x40000050 => EditKey.Left,
        0x40000051 => EditKey.Down,
        0x40000052 => EditKey.Up,
        _ => null,
    };

    private static int Int(byte* what, int offset) => *(int*)(what + offset);
}
