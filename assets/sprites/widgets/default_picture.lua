-- Stands in for a player's photo: a friendly die, head and shoulders.
local SIDE = 128

bake.write("DefaultPicture.png", bake.png(bake.draw([[
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">
  <linearGradient id="sky" x2="0" y2="1"><stop stop-color="#9fd0ff"/><stop offset="1" stop-color="#3d8bff"/></linearGradient>
  <rect width="64" height="64" rx="10" fill="url(#sky)"/>
  <path d="M11 64c0-12 8-18 21-18s21 6 21 18z" fill="#23305a"/>
  <rect x="15" y="13" width="34" height="34" rx="10" fill="#c9d3ec"/>
  <rect x="15" y="10" width="34" height="34" rx="10" fill="#fffdf6"/>
  <g fill="#23305a"><circle cx="25" cy="24" r="3"/><circle cx="39" cy="24" r="3"/></g>
  <g fill="#ff5a3c" opacity=".35"><circle cx="21" cy="32" r="3"/><circle cx="43" cy="32" r="3"/></g>
  <path d="M27 33q5 5 10 0" fill="none" stroke="#23305a" stroke-width="2.4" stroke-linecap="round"/>
</svg>]], SIDE, SIDE)))
