"""What tests share that play many games, each in its own way: tests/hands and tests/buyers."""
import json
import pathlib
import shlex
import subprocess
import sys
import tempfile


class Fault(Exception):
    pass


class Game:
    """Plays what it is told, and says what came of it."""

    def __init__(self, program, data, number, window):
        self.window = window
        width, height = window
        options = ["--seed", str(number), "--size", f"{width}x{height}", "--clock", "2026-03-04 12:00:00"]
        self.script = ["# " + shlex.join(options)]
        self.printed = []
        self.process = subprocess.Popen(
            [program, "--headless", *options, "--data", data, "--script", "-"],
            stdin=subprocess.PIPE,
            stdout=subprocess.PIPE,
            text=True,
        )

    def play(self, *commands):
        self.script += commands
        print(*commands, "state", sep="\n", file=self.process.stdin, flush=True)
        self.printed = []
        for line in self.process.stdout:
            if line.startswith("{"):
                return json.loads(line)
            self.printed.append(line.rstrip())
        raise Fault("the game is over")


def run(play, windows):
    """Plays the games that the command line asks for: PROGRAM GAMES [FIRST]. One that fails leaves its script behind."""
    program, games, first = sys.argv[1], int(sys.argv[2]), int(sys.argv[3]) if len(sys.argv) > 3 else 0
    faults = [fault_of(play, program, number, windows) for number in range(first, first + games)]
    sys.exit("\n".join(filter(None, faults)) or None)


def fault_of(play, program, number, windows):
    with tempfile.TemporaryDirectory() as data:
        game = Game(program, data, number, windows[number % len(windows)])
        try:
            play(game, number)
        except Fault as fault:
            script = pathlib.Path(tempfile.gettempdir(), f"{pathlib.Path(sys.argv[0]).name}-{number}.txt")
            script.write_text("\n".join(game.script))
            return f"game {number}: {fault} ({script})"
        finally:
            game.process.kill()
            game.process.wait()
