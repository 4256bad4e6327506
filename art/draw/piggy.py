"""The piggy bank: a fat pig with a slot on its back."""

from .shapes import DARK, Picture, dark, gradient, light, line, shadow


def piggy_bank(colour="#FF9DB5"):
    skin, deep = gradient(light(colour, 0.3), colour), dark(colour, 0.14)
    ears = "".join(
        f'<g transform="scale({side} 1)"><path d="M44-158q4-34 34-38 12 28-6 56z" fill="{deep}"/>'
        f'<path d="M54-156q2-20 18-25 5 16-5 34z" fill="{light(colour, 0.12)}"/></g>'
        for side in (-1, 1)
    )
    feet = "".join(f'<rect x="{x}" y="-34" width="42" height="36" rx="16" fill="{deep}"/>' for x in (-76, 34))
    tail = line("M104-84q26-4 20-22t-20-4q-2 16 18 12", deep, 7)
    body = f'<ellipse cy="-92" rx="112" ry="88" fill="{skin}"/>'
    shine = f'<ellipse cx="-52" cy="-142" rx="26" ry="13" fill="#FFFFFF" opacity=".45" transform="rotate(-32 -52 -142)"/>'
    slot = f'<rect x="-30" y="-178" width="60" height="12" rx="6" fill="{DARK}"/>'
    eyes = "".join(
        f'<ellipse cx="{x}" cy="-108" rx="8" ry="11" fill="{DARK}"/><circle cx="{x + 3}" cy="-112" r="3" fill="#FFFFFF"/>'
        for x in (-48, 48)
    )
    snout = (
        f'<ellipse cy="-78" rx="38" ry="27" fill="{light(colour, 0.42)}"/>'
        f'<ellipse cx="-13" cy="-79" rx="6" ry="9" fill="{deep}"/><ellipse cx="13" cy="-79" rx="6" ry="9" fill="{deep}"/>'
    )
    smile = line("M-16-42q16 12 32 0", deep, 5)
    cheeks = "".join(f'<ellipse cx="{x}" cy="-74" rx="14" ry="9" fill="#FF6F8E" opacity=".35"/>' for x in (-74, 74))
    return Picture(
        shadow(190).svg + tail + feet + ears + body + shine + slot + cheeks + eyes + snout + smile, -122, -204, 134, 18
    )
