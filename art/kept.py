"""Pictures and sounds are made once on a machine. They are kept in the folder of ccache, by what they were made from:
another clone, or the next clean build, takes them from there. What nobody has asked for in a month goes.
"""

import hashlib
import os
import shutil
import time
from pathlib import Path

FOLDER = Path(os.environ.get("CCACHE_DIR") or Path.home() / ".cache/ccache") / "art"
MONTH = 30 * 24 * 3600


def made(file, sources, make):
    """Has `file` made by make(), unless one from the same sources (texts and bytes) is kept."""
    key = hashlib.sha256()
    for source in sources:
        data = source if isinstance(source, bytes) else source.encode()
        key.update(b"%d:" % len(data) + data)
    kept = FOLDER / key.hexdigest()
    try:
        shutil.copyfile(kept, file)
        os.utime(kept)
        return
    except OSError:
        make()
    try:
        FOLDER.mkdir(parents=True, exist_ok=True)
        unfinished = FOLDER / f"{kept.name}.{os.getpid()}"
        shutil.copyfile(file, unfinished)
        unfinished.replace(kept)
    except OSError:
        pass  # The file is made; next time it is made again.


def forget_old():
    for kept in FOLDER.glob("*"):
        try:
            if kept.stat().st_mtime < time.time() - MONTH:
                kept.unlink()
        except OSError:
            pass  # Another build was faster.
