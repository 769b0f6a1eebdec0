namespace TarloGame;

public class GKeyboardControl : KeyboardControl;
