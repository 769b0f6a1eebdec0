using TarloEngine;

namespace TarloGame;

public class GKeyboardControl : KeyboardControl;
