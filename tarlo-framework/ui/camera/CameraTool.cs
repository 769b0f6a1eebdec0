using Tarlo.Host;

namespace TarloEngine;

/// <summary>Looks at a point from a distance, at a pitch (axisX) and a yaw (axisY), and eases towards new ones.</summary>
public sealed class CameraTool
{
    private const float _arrived = 0.01f;

    private Camera? _camera;
    private int _frameTimeIndex = -1;
    private CameraToolConfig _config = new();
    private Vector3 _targetPos, _currentPos;
    private float _axisY, _axisX, _distance = 1, _useDistance;
    private float _currentAxisY, _currentAxisX, _currentDistance;
    private float _velocityAxisX, _velocityAxisY, _velocityDistance;
    private bool _targetChanged = true, _currentComplete;

    public int mode = CameraModeType.D3;

    public Camera? camera => _camera;
    public CameraToolConfig config => _config;
    public float currentAxisX => _currentAxisX;
    public float currentAxisY => _currentAxisY;

    /// <summary>The last frame moved the camera.</summary>
    public bool currentFrameChanged { get; private set; }

    public void init(Camera camera)
    {
        _camera = camera;
        _frameTimeIndex = TimeDriver.instance.setFrame(onFrame);
    }

    public void dispose()
    {
        if (_frameTimeIndex != -1)
            TimeDriver.instance.clearFrame(_frameTimeIndex);
        _frameTimeIndex = -1;
    }

    public void setConfig(CameraToolConfig config) => _config = config;

    public void setTargetPos(Vector3 position)
    {
        _targetPos = position;
        _targetChanged = true;
    }

    public float axisX
    {
        get => _axisX;
        set
        {
            _axisX = mode == CameraModeType.D25 ? _config.d25AxisX : Math.Clamp(value, _config.minAxisX, _config.maxAxisX);
            _targetChanged = true;
        }
    }

    public float axisY
    {
        get => _axisY;
        set
        {
            _axisY = MathUtils.cutRadian(value);
            _targetChanged = true;
        }
    }

    public float distance
    {
        get => _distance;
        set
        {
            _distance = Math.Clamp(value, _config.minDistance, _config.maxDistance);
            _targetChanged = true;
        }
    }

    /// <summary>One step towards the target; true when the value has arrived.</summary>
    public bool smoothDamp(ref float current, float target, ref float velocity, float smoothTime, float adjust, float elapsed)
    {
        if (Math.Abs(current - target) <= adjust)
        {
            velocity = 0;
            return true;
        }
        current = Smoothing.approach(current, target, ref velocity, smoothTime, elapsed);
        return false;
    }

    private void onFrame(int delay)
    {
        currentFrameChanged = false;
        if (_targetChanged)
            takeTarget();
        else if (_currentComplete)
            return;
        if (mode != CameraModeType.Custom)
            _currentPos = _targetPos;
        float elapsed = delay / 1000f;
        bool complete = smoothDamp(ref _currentAxisX, _axisX, ref _velocityAxisX, _config.tweenTime, _arrived, elapsed);
        complete &= smoothDamp(ref _currentAxisY, _axisY, ref _velocityAxisY, _config.tweenTime, _arrived, elapsed);
        complete &= smoothDamp(ref _currentDistance, _useDistance, ref _velocityDistance, _config.tweenTime, _arrived, elapsed);
        currentFrameChanged = true;
        updateCamera();
        _currentComplete = complete;
    }

    private void takeTarget()
    {
        _targetChanged = false;
        _useDistance = _distance;
        // The yaw goes the short way round.
        _currentAxisY = MathUtils.cutRadian(_currentAxisY);
        if (_axisY - _currentAxisY >= MathF.PI)
            _currentAxisY += MathF.Tau;
        else if (_currentAxisY - _axisY >= MathF.PI)
            _currentAxisY -= MathF.Tau;
        _currentComplete = false;
    }

    private void updateCamera()
    {
        var forward = new Vector3(
            MathF.Cos(_currentAxisX) * MathF.Sin(_currentAxisY),
            -MathF.Sin(_currentAxisX),
            MathF.Cos(_currentAxisX) * MathF.Cos(_currentAxisY));
        SceneObject eye = _camera!.owner;
        eye.rotation = new Vector3(_currentAxisX, _currentAxisY, 0) * (180 / MathF.PI);
        eye.position = _currentPos - forward * _currentDistance;
    }
}
