-- Stands in for a player's photo: a friendly die, head and shoulders.
local SIDE = 128

bake.write("DefaultPicture.png", bake.png(bake.draw([[
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 64 64">
  <linearGradient id="sky" x2="0" y2="1"><stop stop-color="#9fd0ff"/><stop offset="1" stop-color="#3d8bff"/></linearGradient>
  <rect width="64" height="64" rx="10" fill="url(#sky)"/>
  <circle cx="32" cy="32" r="27" fill="#fff" opacity=".3"/>
  <g stroke="#1b2550" stroke-width="2.6" stroke-linejoin="round">
    <path d="M11 66c0-12 8-19 21-19s21 7 21 19z" fill="#ff9f1c"/>
    <path d="M32 52l-8-4v9zM32 52l8-4v9z" fill="#fffdf6"/>
    <rect x="15" y="11" width="34" height="36" rx="9" fill="#c3cdea"/>
  </g>
  <rect x="16.3" y="12.3" width="31.4" height="30" rx="7.7" fill="#fffdf6"/>
  <g fill="#23305a"><ellipse cx="25" cy="25" rx="2.8" ry="3.5"/><ellipse cx="39" cy="25" rx="2.8" ry="3.5"/></g>
  <g fill="#fff"><circle cx="24.2" cy="23.6" r="1"/><circle cx="38.2" cy="23.6" r="1"/></g>
  <g fill="#ff5a3c" opacity=".35"><circle cx="20.5" cy="32" r="2.8"/><circle cx="43.5" cy="32" r="2.8"/></g>
  <path d="M26.5 32q5.5 6 11 0" fill="none" stroke="#23305a" stroke-width="2.4" stroke-linecap="round"/>
</svg>]], SIDE, SIDE)))
