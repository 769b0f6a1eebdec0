"""Recipes for the sounds of skills that are more than a blow of their element; they join those of effects.py.

Every burst is struck at exactly the times of the effect's `damageNode`; what leads to it stays softer.
"""
import numpy as np

from effects import crack, crumbs, drop, fit, near, play, run, sound, swish, thump
from score import pitch
from tones import RATE, clock, close, curve, fall, mix, noise, push, ring


# --- gestures --------------------------------------------------------------

def creak(rng, seconds, start, end, body):
    """Something dry that sticks and slips, faster and faster or slower and slower."""
    at, slips = 0.0, []
    while at < seconds - 0.01:
        k = at / seconds
        slips.append((ring(push(3500, rng, 0.5), 0.04, [(f * (1 + 0.35 * k), g, 0.025) for f, g in body]), at, (0.3 + 0.7 * k) * rng.uniform(0.6, 1)))
        at += rng.uniform(0.85, 1.15) / (start * (end / start) ** k)
    return mix(*slips)


def bubbles(rng, count, seconds, low, high, late=1.0):
    """Fizz: small bubbles, more and more of them when `late` is below 1."""
    return mix(*[(drop(rng.uniform(low, high), rng.uniform(0.012, 0.03)), at * seconds, rng.uniform(0.3, 1)) for at in rng.uniform(0, 1, count) ** late])


def flicker(rng, seconds, rate):
    """An uneven flame or bad reception: a new strength `rate` times a second."""
    steps = rng.uniform(0.15, 1, int(seconds * rate) + 2)
    return np.interp(clock(seconds) * rate, np.arange(len(steps)), steps)


# --- attacks over two or three rows ------------------------------------------

@sound(-6, -17.5, 'crackers on a string: the fuse burns, one bunch goes off, then the next')
def skill_wide_fire(rng):
    fuse = noise(0.44, rng, 1300, 4200) * flicker(rng, 0.44, 45) * curve(0.44, (0, 0), (0.03, 0.5), (0.4, 1), (0.44, 0)) * 0.12
    rows = []
    for at, low, force in ((0.45, 85, 1), (0.65, 65, 1.15)):
        rows += [(crack(rng, 450, 4000, 0.07), at, 1.7 * force), (thump(290, low, 0.2), at, 0.85 * force), (swish(rng, 0.2, 1300, 350, 0.1), at, 0.7),
                 *[(crack(rng, 900, 4200, 0.02), at + t, 0.28) for t in (0.055, 0.085, 0.13)]]
    return fit(near(mix(fuse, *rows, (swish(rng, 0.28, 1100, 260, 0.1), 0.66, 0.9), (crumbs(rng, 10, 0.2, 900, 2800, 0.015), 0.7, 0.7)), 0.1, 0.3), 0.95, 0.15)


@sound(-6, -17.5, 'snowballs: three volleys fly, burst and tinkle')
def skill_wide_ice(rng):
    balls = []
    for at, n, force in ((0.45, 'G5', 0.9), (0.6, 'A5', 1), (0.75, 'D6', 1.25)):
        snow = noise(0.09, rng, 600, 3200) * fall(0.09, 0.1) * 0.2
        balls += [(swish(rng, 0.13, 900, 3000, 0.9), at - 0.13, 0.6), (close(snow), at, 1.2 * force), (thump(330, 140, 0.11), at, 0.9 * force),
                  (crack(rng, 1300, 4800, 0.025), at, 0.8 * force),
                  (play('icicle', n, 0.8, cut=0.22), at, 0.4 * force), (crumbs(rng, 9, 0.11, 1900, 4300, 0.035), at + 0.012, 0.6)]
    frost = [(play('icicle', n, 0.4, cut=0.14), 0.02 + 0.08 * i, 0.3 + 0.04 * i) for i, n in enumerate(('C5', 'E5', 'G5', 'C6'))]
    return fit(near(mix(*frost, *balls), 0.14, 0.35), 1.0, 0.18)


@sound(-6, -17.5, 'a broom sweeps twice, and the leaves fly')
def skill_wide_nature(rng):
    def stroke(seconds):
        straws = [(play('brush', rng.uniform(-7, 0), 0.9), t, 0.6) for t in np.linspace(0, seconds - 0.08, 5)]
        return mix(noise(seconds, rng, 700, 3600) * flicker(rng, seconds, 90) * (clock(seconds) / seconds) ** 2 * 0.16, *straws)
    knocks = []
    for at, n, force in ((0.45, 'A3', 1), (0.65, 'D4', 1.1)):
        knocks += [(play('woodblock', pitch(n) + 12, 1), at, 1.4 * force), (play('marimba', n, 1, cut=0.2), at, 0.9 * force), (play('snap', 0, 0.9), at, 0.8 * force),
                   (thump(250, 100, 0.14), at, 0.9 * force), (swish(rng, 0.19, 2800, 1000, 0.15), at + 0.01, 0.45)]
    leaves = [(play('shaker', -5, 0.5), 0.68 + 0.045 * i, 0.3 - 0.05 * i) for i in range(5)]
    return fit(near(mix((stroke(0.16)[::-1], 0, 0.5), (stroke(0.28), 0.15, 1), (stroke(0.13), 0.51, 0.9), *knocks, *leaves), 0.12, 0.3), 0.95, 0.15)


@sound(-6, -17.5, 'the ground rumbles, and stones shoot up, twice')
def skill_wide_earth(rng):
    t = clock(0.49)
    rumble = noise(0.49, rng, 90, 700) * (0.6 + 0.4 * np.sin(2 * np.pi * (13 * t + 12 * t * t))) * (t / 0.49) ** 1.3 * 0.15
    stones = []
    for at, up, force in ((0.5, 150, 1), (0.7, 200, 1.1)):
        stones += [(thump(70, up, 0.2), at, 1 * force), (play('clay_tap', -8, 1), at, 1.1 * force), (play('clay_tap', -1, 0.8), at + 0.022, 0.45),
                   (crack(rng, 300, 2400, 0.07), at, 1.5 * force),
                   (crumbs(rng, 9, 0.17, 500, 1500, 0.04, 1.1), at + 0.04, 0.75)]
    return fit(near(mix(close(rumble, 8), (crumbs(rng, 14, 0.44, 400, 1300, 0.03, 0.6), 0, 1), *stones, (play('pot', -5, 1), 0.7, 0.6)), 0.13, 0.4, 2200), 0.96, 0.15)


@sound(-6, -17.5, 'thunder on a tin drum: a roll, and three bolts')
def skill_wide_lightning(rng):
    roll = [(play('toy_drum', 0, 0.2 + 0.05 * i), 0.039 * i, 0.14 + 0.045 * i) for i in range(10)]
    bolts = []
    for at, f, force in ((0.4, 494, 0.9), (0.55, 587, 0.9), (0.7, 440, 1.2)):
        tin = ring(push(5000), 0.3, [(f, 0.6, 0.2), (2.52 * f, 0.5, 0.13), (4.07 * f, 0.4, 0.08), (6.06 * f, 0.2, 0.05)])
        bolts += [(crack(rng, 1000, 5200, 0.045), at, 1.8 * force), (play('toy_drum', 0, 1), at, 0.8 * force), (thump(320, 100, 0.13), at, 0.75 * force), (tin, at, 0.5)]
    sheet = noise(0.25, rng, 90, 480) * fall(0.25, 0.32) * 0.09
    return fit(near(mix(*roll, *bolts, (sheet, 0.71, 1)), 0.13, 0.35), 0.95, 0.15)


# --- other attacks -----------------------------------------------------------

@sound(-6, -17.5, "a trunk's lid: the hinge creaks, the lid falls, the hasp jumps")
def skill_strike(rng):
    trunk = ring(push(1600, rng, 0.4), 0.35, [(118, 0.5, 0.3), (187, 0.6, 0.24), (276, 0.9, 0.2), (415, 1, 0.16), (690, 0.9, 0.11), (1180, 0.7, 0.07), (2100, 0.4, 0.04)])
    return fit(near(mix((creak(rng, 0.33, 26, 70, ((520, 0.6), (1040, 0.8), (1730, 0.5))), 0.02, 1.9), (swish(rng, 0.15, 500, 1500, 0.9), 0.35, 1.2),
                        (trunk, 0.5, 1.5), (thump(220, 80, 0.2), 0.5, 0.7), (crack(rng, 350, 3000, 0.055), 0.5, 1.6), (play('latch', -5, 1), 0.5, 1.3),
                        (play('latch', 0, 0.6), 0.585, 0.6), (play('latch', 2, 0.4), 0.64, 0.35), (noise(0.2, rng, 200, 1100) * fall(0.2, 0.25), 0.505, 0.05)), 0.13, 0.35), 0.9, 0.15)


@sound(-6, -17.5, 'corn in a pan: the fat sizzles, three big ones pop')
def skill_scatter(rng):
    fat = noise(0.8, rng, 1400, 4200) * flicker(rng, 0.8, 70) * curve(0.8, (0, 0), (0.08, 1), (0.6, 1), (0.8, 0)) * 0.04
    def pop(size, f):
        pan = ring(push(3500, rng, 0.4), 0.22, [(f, 0.8, 0.16), (2.32 * f, 0.6, 0.1), (3.9 * f, 0.45, 0.06), (5.6 * f, 0.25, 0.04)])
        return mix((drop(1000 * size, 0.05), 0, 0.9), (crack(rng, 700, 3800, 0.022), 0, 1.1), (pan, 0, 0.75), (thump(330 * size, 140, 0.08), 0, 0.9))
    big = [(pop(s, f), at, g) for at, s, f, g in ((0.35, 0.85, 392, 0.95), (0.5, 1.0, 440, 1), (0.65, 1.2, 523, 1.15))]
    small = [(pop(rng.uniform(1.3, 1.7), 587), at, g) for at, g in ((0.1, 0.16), (0.19, 0.2), (0.26, 0.24), (0.42, 0.2), (0.58, 0.2), (0.725, 0.28), (0.79, 0.18))]
    return fit(near(mix(fat, *big, *small), 0.12, 0.28), 0.9, 0.15)


# --- help --------------------------------------------------------------------

@sound(-6, -17.5, 'an alarm bell: two ticks, then the hammer flies between two brass cups')
def skill_rescue(rng):
    hammer = [(play('bell', n, 0.9, cut=0.07 + 0.25 * (i == 9)), 0.3 + 0.048 * i, 1.15 - 0.07 * i) for i, n in enumerate(('G5', 'C6') * 5)]
    rattle = [(play('tick', 0, 0.5), 0.3 + 0.048 * i, 0.75 - 0.05 * i) for i in range(1, 10)]
    return fit(near(mix((play('tick', -5, 0.7), 0.06, 0.45), (play('tick', 0, 0.8), 0.17, 0.55), (play('bell', 'G5', 0.4, cut=0.1), 0.06, 0.2),
                        (play('bell', 'C6', 0.4, cut=0.12), 0.17, 0.25), *hammer, *rattle, (play('latch', 0, 1), 0.3, 1.4), (play('marimba', 'C5', 0.9, cut=0.3), 0.3, 0.5),
                        (play('marimba', 'C4', 0.8), 0.3, 0.45), (thump(260, 130, 0.1), 0.3, 0.5)), 0.16, 0.5), 1.0, 0.3)


@sound(-6, -17.5, 'a whistle with a pea: two short calls, then all stamp and answer')
def skill_rally(rng):
    def whistle(seconds, f, force):
        t = clock(seconds)
        turn = 2 * np.pi * np.cumsum(f * (1 - 0.06 * np.exp(-t / 0.02)) * (1 + 0.025 * np.sin(2 * np.pi * 27 * t))) / RATE
        pea = 0.72 + 0.28 * np.sin(2 * np.pi * 27 * t)
        shape = np.clip(t / 0.012, 0, 1) * np.clip((seconds - t) / 0.04, 0, 1)
        return (np.sin(turn) + 0.1 * np.sin(2 * turn) + noise(seconds, rng, f, 3500) * 0.05) * pea * shape * force
    return fit(near(mix((whistle(0.09, 784, 0.2), 0, 1), (whistle(0.13, 784, 0.24), 0.13, 1), (whistle(0.34, 1047, 0.34), 0.42, 1), (play('frame_drum', -5, 1), 0.42, 1),
                        (play('toy_drum', 0, 0.8), 0.42, 0.55), (thump(220, 95, 0.14), 0.42, 0.5), *[(play('marimba', n, 0.9), 0.42, 0.55) for n in ('C4', 'G4', 'E5')],
                        (play('frame_drum', 0, 0.6), 0.56, 0.25), (play('frame_drum', 0, 0.7), 0.63, 0.3), (play('music_box', 'G5', 0.6), 0.56, 0.25),
                        (play('music_box', 'C6', 0.6), 0.63, 0.25)), 0.16, 0.45), 1.0, 0.3)


@sound(-6, -17.5, 'a key winds a toy up, the catch lets go, and it whirrs away')
def skill_haste(rng):
    wound = [(play('tick', k, 0.6), 0.4 * (k / 10) ** 0.8, 0.3 + 0.03 * k) for k in range(10)]
    t = clock(0.4)
    spring = np.sin(2 * np.pi * np.cumsum(196 + 200 * (t / 0.4) ** 2) / RATE) * (t / 0.4) ** 2 * 0.07
    wheels = [(play('tick', 5 - 0.25 * i, 0.5), 0.475 + 0.021 * i + 0.0006 * i * i, 0.34 - 0.017 * i) for i in range(16)]
    return fit(near(mix(*wound, close(spring, 10), (play('latch', 0, 1), 0.45, 1.3), (play('marimba', 'G4', 0.9, cut=0.2), 0.45, 0.8), (thump(240, 110, 0.12), 0.45, 0.9), *wheels,
                        (swish(rng, 0.3, 700, 3200, 0.3), 0.45, 1.2), *run('music_box', 'G5 A5 C6', 0.05, 0.45, 0.7, 0.4)), 0.14, 0.35), 0.9, 0.2)


@sound(-6, -17.5, 'a bottle fizzes up, the cork flies, bubbles burst')
def skill_cleanse(rng):
    rise = bubbles(rng, 70, 0.46, 1100, 3400, 0.7)
    foam = noise(0.44, rng, 1800, 4600) * curve(0.44, (0, 1), (0.1, 0.5), (0.44, 0)) * flicker(rng, 0.44, 120) * 0.028
    return fit(near(mix((rise, 0, 0.5), (drop(660, 0.07), 0.5, 1.6), (crack(rng, 500, 3400, 0.03), 0.5, 1.7), (thump(320, 130, 0.1), 0.5, 0.9), (foam[::-1], 0.04, 3.5),
                        (foam, 0.505, 4), (bubbles(rng, 40, 0.38, 1100, 3400, 1.4), 0.53, 0.5),
                        (play('kalimba', 'C5', 0.8), 0.5, 0.7), (play('music_box', 'G5', 0.7), 0.5, 0.45), *run('music_box', 'A5 C6', 0.075, 0.575, 0.6, 0.3)), 0.16, 0.4), 1.0, 0.25)


# --- hindrance ---------------------------------------------------------------

@sound(-6, -17.5, 'bad reception: static, then the knob clicks and the sound sinks away')
def skill_silence(rng):
    blocks = np.repeat(rng.choice((0.1, 0.35, 0.7, 1), 16), int(0.025 * RATE))[:int(0.39 * RATE)]
    static = noise(0.39, rng, 700, 3400)[:len(blocks)] * blocks * np.linspace(0.35, 1, len(blocks)) * 0.14
    t = clock(0.3)
    sink = np.sin(2 * np.pi * np.cumsum(130 + 750 * np.exp(-t / 0.045)) / RATE) * fall(0.3, 0.32) * np.clip(t / 0.002, 0, 1) * 0.3
    return fit(near(mix(close(static, 3), (play('latch', 0, 1), 0.4, 1.5), (play('woodblock', 'D5', 0.9), 0.4, 0.8), (thump(240, 90, 0.16), 0.4, 0.8), (sink, 0.4, 0.9),
                        (noise(0.05, rng, 700, 3000) * fall(0.05, 0.05), 0.4, 0.09)), 0.08, 0.2, 2200), 0.75, 0.15)


@sound(-6, -17.5, 'a scarf: three times round, drawn tight, and a lock clicks')
def skill_hold(rng):
    turns = [(swish(rng, s, 350 + 120 * i, 1200 + 350 * i, 0.6), at, 0.75 + 0.1 * i) for i, (at, s) in enumerate(((0, 0.17), (0.14, 0.15), (0.26, 0.13)))]
    wool = creak(rng, 0.11, 60, 170, ((340, 0.9), (610, 0.7), (1150, 0.4)))
    knot = noise(0.11, rng, 220, 1700) * fall(0.11, 0.12) * 0.2
    return fit(near(mix(*turns, (wool, 0.345, 0.6), (close(knot), 0.5, 1.7), (thump(110, 330, 0.11), 0.5, 1.2), (play('pizzicato', 'E4', 1, cut=0.14), 0.5, 0.7),
                        (play('latch', 0, 1), 0.5, 1.7),
                        (play('latch', 4, 0.6), 0.6, 0.6), (creak(rng, 0.12, 90, 35, ((340, 0.9), (610, 0.6))), 0.68, 0.2)), 0.1, 0.25, 2600), 0.9, 0.15)


@sound(-6, -17.5, 'a lantern is put out: the flame flutters, the brass cap falls, all sinks')
def skill_weaken(rng):
    t = clock(0.44)
    flame = noise(0.44, rng, 250, 1500) * (0.2 + 0.8 * np.sin(2 * np.pi * 5.7 * t * (1 + 0.4 * t)) ** 2) * curve(0.44, (0, 0), (0.1, 0.6), (0.38, 1), (0.44, 0.2)) * 0.3
    cap = ring(push(3500, rng, 0.3), 0.3, [(294, 0.9, 0.24), (711, 0.7, 0.17), (1187, 0.6, 0.12), (2010, 0.5, 0.08), (3120, 0.3, 0.05)])
    t = clock(0.37)
    turn = 2 * np.pi * np.cumsum(440 * 2 ** (-14 / 12 * t / 0.37)) / RATE
    sigh = (np.sin(turn) + 0.15 * np.sin(3 * turn)) * curve(0.37, (0, 0), (0.04, 1), (0.2, 0.7), (0.37, 0)) * 0.13
    smoke = noise(0.33, rng, 900, 3000) * curve(0.33, (0, 1), (0.07, 0.45), (0.33, 0)) * 0.05
    return fit(near(mix(close(flame, 6), (cap, 0.45, 1.4), (play('latch', -7, 1), 0.45, 0.9), (thump(240, 85, 0.18), 0.45, 0.8), (smoke, 0.46, 1), (sigh, 0.46, 1),
                        (swish(rng, 0.2, 900, 250, 0.15), 0.46, 0.5),
                        *[(play('kalimba', n, 0.6, cut=0.25), 0.45 + 0.1 * i, 0.7 - 0.1 * i) for i, n in enumerate(('A4', 'G4', 'D4'))]), 0.12, 0.35, 2600), 0.85, 0.18)


@sound(-6, -17.5, 'a can is tipped: water gulps, splashes and runs round')
def skill_turn(rng):
    gulps = [(drop(420 + 70 * i, 0.075), 0.02 + 0.075 * i, 0.42 + 0.06 * i) for i in range(5)]
    splash = noise(0.16, rng, 350, 3000) * fall(0.16, 0.17) * 0.2
    ring_round = [(drop(f, 0.05), 0.53 + 0.045 * i, 0.5 - 0.05 * i) for i, f in enumerate((900, 1150, 1400, 1150, 900, 700))]
    return fit(near(mix(*gulps, (swish(rng, 0.16, 500, 1800, 0.9), 0.29, 0.6), (close(splash), 0.45, 2), (thump(290, 110, 0.14), 0.45, 0.8), (drop(700, 0.07), 0.45, 0.9),
                        (play('clay_tap', 2, 0.9), 0.45, 0.7),
                        *ring_round, (bubbles(rng, 12, 0.22, 600, 1700, 1.3), 0.48, 0.25), *run('kalimba', 'C5 D5 C5', 0.08, 0.45, 0.7, 0.4)), 0.14, 0.35), 0.9, 0.2)


@sound(-6, -17.5, 'a flash bulb: it hums up, sparks twice, and bursts into light')
def skill_flash(rng):
    t = clock(0.37)
    turn = 2 * np.pi * np.cumsum(330 * 3.2 ** (t / 0.37)) / RATE
    hum = (np.sin(turn) + 0.25 * np.sin(2 * turn)) * curve(0.37, (0, 0), (0.1, 0.5), (0.36, 1), (0.37, 0)) * 0.085
    light = noise(0.3, rng, 500, 3600) * curve(0.3, (0, 1), (0.05, 0.45), (0.3, 0)) ** 1.3 * 0.07
    return fit(near(mix((close(hum, 8), 0.02, 1), (play('snap', 3, 0.5), 0.1, 0.35), (play('snap', 5, 0.6), 0.24, 0.45), (crack(rng, 800, 4800, 0.05), 0.4, 1.5),
                        (thump(340, 120, 0.14), 0.4, 1.1),
                        (play('latch', 5, 1), 0.4, 0.7), (light, 0.4, 1.2),
                        *[(play('icicle', n, 0.8, cut=0.35), 0.4, 0.28) for n in ('C5', 'G5', 'D6')], (crumbs(rng, 12, 0.26, 1700, 3900, 0.04), 0.45, 0.6)), 0.16, 0.45), 0.8, 0.2)
