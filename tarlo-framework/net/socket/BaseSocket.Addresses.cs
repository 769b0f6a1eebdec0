using System.Net;

namespace TarloEngine;

public partial class BaseSocket
{
    /// <summary>The addresses of a host, tried in turn; one that works is kept.</summary>
    public class IPAddressInfo(string host)
    {
        private IPAddress[] _arr = [];
        private int _index;
        private IPAddress? _select;

        public readonly string host = host;

        public void parse(IPAddress[] addresses)
        {
            _arr = addresses;
            _index = 0;
        }

        /// <summary>The address in use, or else the next one.</summary>
        public IPAddress getOnce()
        {
            if (_select == null)
            {
                _select = _arr[_index];
                _index = (_index + 1) % _arr.Length;
            }
            return _select;
        }

        /// <summary>The address in use didn't work.</summary>
        public void failOnce() => _select = null;

        /// <summary>The list begins anew.</summary>
        public bool isCircle() => _index == 0;
    }

    /// <summary>Addresses that are all as good: begins with any of them.</summary>
    public class IPAddressOneInfo(IPAddress[] ipArr)
    {
        private int _lastIndex = -1;

        public readonly IPAddress[] ipArr = ipArr;

        public bool isEmpty() => ipArr.Length == 0;

        public IPAddress getOne()
        {
            _lastIndex = _lastIndex == -1 ? MathUtils.randomInt(ipArr.Length) : (_lastIndex + 1) % ipArr.Length;
            return ipArr[_lastIndex];
        }
    }
}
